namespace CrumbClub.Game.Shell;

/// <summary>The kinds of badges.</summary>
public enum UINotificationType
{
    Exlamation,
    Number,
    New,

    /// <summary>A lock and the progress that opens it.</summary>
    Unlock,
    None,
}

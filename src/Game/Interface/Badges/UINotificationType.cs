namespace CrumbClub.Game.Interface;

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

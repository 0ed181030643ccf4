namespace CrumbClub.Game.Shell;

/// <summary>The ways in which screens open.</summary>
public enum ScreenAnimationType
{
    Basic,
    Squishy,

    /// <summary>The screen's own way.</summary>
    Count,
}

namespace CrumbClub.Game.Interface;

/// <summary>The ways in which screens open.</summary>
public enum ScreenAnimationType
{
    Basic,
    Squishy,

    /// <summary>The screen's own way.</summary>
    Count,
}

namespace CrumbClub.Game.Shell;

/// <summary>The ways to play; saved with the profile, so only ever append.</summary>
public enum ModeType
{
    MainMode,
    DailyMode,
    DailyDonut,
    EventMode,
    Tower,
}

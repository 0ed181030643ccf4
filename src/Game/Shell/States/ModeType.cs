namespace CrumbClub.Game.Shell;

/// <summary>The modes of the game; saved with the profile, so only ever append.</summary>
public enum ModeType
{
    MainMode,
    DailyMode,
    DailyDonut,
    EventMode,
    Tower,
}

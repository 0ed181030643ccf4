using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Counters of the player's career, and the time of the last save.</summary>
public sealed class ClickerPlayerProfileStats
{
    private readonly SavedMoment m_lastSave = new();

    public int DailyDonutEventCompletionCount { get; set; }

    /// <summary>The next reward for adding another player as a friend.</summary>
    public int FriendAddedRewardIndex { get; set; }

    public double LastSavedTime
    {
        get => m_lastSave.Seconds;
        set => m_lastSave.Seconds = value;
    }

    /// <summary>Set once the player need not be asked for a rating again.</summary>
    public bool HasBeenAskedToRate { get; set; }

    public DateTime LastSaveDateTime
    {
        get => m_lastSave.Date;
        set => m_lastSave.Date = value;
    }

    /// <summary>Notes the time, except while the game boots and still needs the last one.</summary>
    public void PopulateData()
    {
        if (App.GameStateManager.ShouldSaveLastDateTime)
            LastSaveDateTime = Stage.Current.Clock.UtcNow;
    }
}

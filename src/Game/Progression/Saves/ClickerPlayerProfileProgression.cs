using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>How far the player has come in one mode, as saved.</summary>
public sealed class ClickerPlayerProfileProgression : IRepairedAfterReading
{
    public ModeType ModeType { get; set; }

    public double WorldProgression { get; set; }

    public double Node { get; set; }

    public double SubNode { get; set; }

    public bool IsLooping { get; set; }

    public bool IsBossReady { get; set; }

    /// <summary>The last step of the reward track that was claimed; -1 before the first.</summary>
    public int LastClaimedProgressionReward { get; set; } = -1;

    /// <summary>The same on the subscribers' track.</summary>
    public int LastClaimedProgressionSubsReward { get; set; } = -1;

    public List<string>? NextProgressionRewardIDs { get; set; } = [];

    public int CurrentBossAttempts { get; set; }

    public MissionSaveData? CurrentMission { get; set; }

    public int NbMissionCompletedThisLevel { get; set; }

    /// <summary>With a senseless table from a club, older versions counted plates below zero, from where no rival is ever met.</summary>
    public void OnAfterDeserialize()
    {
        Node = Repair(Node);
        SubNode = Repair(SubNode);

        static double Repair(double saved) => double.IsFinite(saved) ? Math.Max(saved, 0) : 0;
    }

    /// <summary>Copies the progress of a mode.</summary>
    public void PopulateData(ProgressionData data)
    {
        ModeType = data.ModeType;
        WorldProgression = data.WorldProgression;
        Node = data.Node;
        SubNode = data.SubNode;
        IsLooping = data.IsLooping;
        IsBossReady = data.IsBossReady;
        CurrentBossAttempts = data.CurrentBossAttempts;
    }

    /// <summary>Copies the state of the reward track, which only the main mode has. Null keeps the saved choice.</summary>
    public void PopulateRewards(int lastClaimedReward, IEnumerable<string>? nextRewardIDs)
    {
        LastClaimedProgressionReward = lastClaimedReward;
        if (nextRewardIDs != null)
            NextProgressionRewardIDs = [.. nextRewardIDs];
    }

    /// <summary>Copies another record but for its mission.</summary>
    public void PopulateData(ClickerPlayerProfileProgression other)
    {
        ModeType = other.ModeType;
        WorldProgression = other.WorldProgression;
        Node = other.Node;
        SubNode = other.SubNode;
        IsLooping = other.IsLooping;
        IsBossReady = other.IsBossReady;
        CurrentBossAttempts = other.CurrentBossAttempts;
        LastClaimedProgressionReward = other.LastClaimedProgressionReward;
        LastClaimedProgressionSubsReward = other.LastClaimedProgressionSubsReward;
        NextProgressionRewardIDs = [.. other.NextProgressionRewardIDs ?? []];
    }
}

using System.Numerics;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts game events up to a target and pays once. Derived classes choose the events; this one counts nothing.</summary>
public class Mission
{
    private const int c_mostIcons = 5;

    private bool m_listeningToEvents;
    private RewardDefinition? m_rewardDefinition;

    /// <summary>Raised when the progress that is shown has changed.</summary>
    public event Action? OnMissionUpdated;

    public MissionDefinition Definition { get; private set; } = new();

    public MissionType MissionType => Definition.MissionType;

    public double TargetValue => Definition.TargetValue;

    public string RewardID => Definition.RewardID;

    public double CurrentValue { get; private set; }

    /// <summary>A share of 1.</summary>
    public double GetCompletionPercentage => TargetValue > 0 ? CurrentValue / TargetValue : 1;

    public double GetValueRemaining => TargetValue - CurrentValue;

    public bool MissionCompleted => CurrentValue >= TargetValue;

    public bool MissionRewardClaimed { get; private set; }

    public RewardDefinition? RewardDefinition =>
        m_rewardDefinition ??= App.DefinitionManager.GetRewardByID(RewardID);

    /// <summary>Goes on where the save left off, unless it runs already.</summary>
    public void Initialize(MissionDefinition definition, MissionSaveData missionSaves)
    {
        if (m_listeningToEvents)
            return;
        Definition = definition;
        m_rewardDefinition = null;
        CurrentValue = double.IsFinite(missionSaves.CurrentValue) ? Math.Clamp(missionSaves.CurrentValue, 0, TargetValue) : 0;
        MissionRewardClaimed = missionSaves.MissionRewardClaimed;
        AddEvents();
    }

    public MissionSaveData ToSave() => new(Definition.ID, CurrentValue, MissionRewardClaimed);

    public void CleanUp()
    {
        if (m_listeningToEvents)
            RemoveEvents();
    }

    public void IncreaseValue(double value)
    {
        if (MissionCompleted)
            return;
        var before = CurrentValue;
        var now = before + value;
        CurrentValue = Math.Min(now, TargetValue);
        if (MissionCompleted)
            CompleteMission();
        if (Math.Truncate(before) != Math.Truncate(now))
            OnMissionUpdated?.Invoke();
    }

    public void CompleteMission()
    {
        App.GameEventManager.MissionCompleted(this);
        CleanUp();
    }

    /// <summary>Pays the reward's first currency, which flies from that point of the world.</summary>
    public void ClaimReward(Vector2 claimPosition)
    {
        if (!MissionCompleted || MissionRewardClaimed || RewardDefinition is not { } reward)
            return;
        // Set first: `CurrencyEarned` may save at once, and that save must not hold both the payment and an unclaimed mission.
        MissionRewardClaimed = true;
        App.GameEventManager.CurrencyEarned(
            reward.GetPrimaryType(), reward.GetPrimaryCurrencyValue(realValue: false), reward.ID, new Vector3(claimPosition, 0),
            overridePosition: true, CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, useMaxIcons: false, c_mostIcons);
        App.GameEventManager.MissionClaimed(this);
    }

    /// <summary>Subscribe to events here.</summary>
    protected virtual void AddEvents() => m_listeningToEvents = true;

    /// <summary>Unsubscribe here.</summary>
    protected virtual void RemoveEvents() => m_listeningToEvents = false;
}

using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>
/// An event with a start and an end, such as a party, a day of missions or a donut run. Its external buffs apply in the
/// whole game while it runs, its internal ones only while the player takes part.
/// </summary>
public class LimitedTimeEvent(LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition)
{
    private const double c_sameThreshold = 0.01;

    private readonly List<Buff?> m_internalActiveBuffs = [];
    private readonly List<Buff?> m_externalActiveBuffs = [];
    private bool m_isStarted;
    private bool m_isEntered;

    public LimitedTimeEventSheduleDefinition Schedule { get; protected set; } = schedule;

    /// <summary>Null for an event of the bowls, whose schedule holds all its data.</summary>
    public LimitedTimeEventDefinition? Definition { get; } = definition;

    public List<BuffDefinition?> InternalBuffDefinitions { get; } =
        App.DefinitionManager.GetBuffDefinitionsByIDs(definition?.InternalBuffIDs ?? []);

    public List<BuffDefinition?> ExternalBuffDefinitions { get; } =
        App.DefinitionManager.GetBuffDefinitionsByIDs(definition?.ExternalBuffIDs ?? []);

    /// <summary>Set by <see cref="SetEndNow"/>: the event counts as over.</summary>
    public bool DebugForceEnd { get; private set; }

    public virtual string ID => Definition?.ID ?? "";

    public string ProgressionID => Definition?.ProgressionID ?? "";

    public string VisualsID => Definition?.VisualsID ?? "";

    public DateTime StartDate => Schedule.StartTime;

    public DateTime EndDate => DebugForceEnd ? Stage.Current.Clock.UtcNow.AddSeconds(-1) : Schedule.EndTime;

    private static BuffManager? Buffs => ClickerEngine.Instance?.BuffManager;

    public bool IsActive(DateTime time) => StartDate <= time && time < EndDate;

    public TimeSpan GetTimeRemaining(DateTime time) => EndDate - time;

    public TimeSpan GetTimeTillStart(DateTime time) => StartDate - time;

    public void SetEndNow() => DebugForceEnd = true;

    public virtual void StartEvent()
    {
        if (m_isStarted)
            return;
        m_isStarted = true;
        ApplyExternalBuffs();
        App.GameEventManager.LimitedTimeEventStarted(this);
    }

    public virtual void EndEvent()
    {
        ExitEvent();
        RemoveExternalBuffs();
        App.GameEventManager.LimitedTimeEventEnded(this);
    }

    /// <summary>The player begins to play it.</summary>
    public virtual void EnterEvent()
    {
        if (m_isEntered)
            return;
        m_isEntered = true;
        ApplyInternalBuffs();
    }

    public virtual void ExitEvent()
    {
        m_isEntered = false;
        RemoveInternalBuffs();
    }

    public int GetCurrentProgressionIndex(ProgressionData progressionData) => Definition is null
        ? -1
        : LimitedTimeEventsManager.GetCurrentProgressionIndex(progressionData.WorldProgression, Definition, false);

    public double GetCurrentStickerProgressionIndex(ClickerProfileEvents? eventSave) => Definition is null
        ? 0
        : LimitedTimeEventsManager.GetCurrentStickerProgressionIndex(eventSave, Definition);

    public ProgressionTheme? GetTheme() =>
        App.DefinitionManager.GetProgressionThemeDatabase().GetEventThemeByID(VisualsID);

    /// <summary>The way from the last prize to the next, from 0 to 1.</summary>
    public float GetCurrentRewardProgressionPercentage()
    {
        var progression = WorldProgressionManager.Instance!.CurrentProgressionData;
        var next = GetCurrentProgressionIndex(progression);
        if (next < 0)
            return 0;
        var rewards = Definition!.RewardsDefinitions;
        var previous = next > 0 ? rewards[next - 1].Threshold : 0;
        return (float)((progression.WorldProgression - previous) / (rewards[next].Threshold - previous));
    }

    public bool IsAnOutfitRewardThreshold(double progressionToCheckAgainst) => Definition?.RewardsDefinitions.Exists(reward =>
        Math.Abs(reward.Threshold - progressionToCheckAgainst) < c_sameThreshold && reward.HasOutfitReward) == true;

    public void ApplyInternalBuffs() => Buffs?.AddBuffDefinitions(InternalBuffDefinitions, m_internalActiveBuffs);

    public void ApplyExternalBuffs() => Buffs?.AddBuffDefinitions(ExternalBuffDefinitions, m_externalActiveBuffs);

    public void RemoveInternalBuffs() => Remove(m_internalActiveBuffs);

    public void RemoveExternalBuffs() => Remove(m_externalActiveBuffs);

    /// <summary>Takes over this event's schedule, whose end the club may have changed; false for another event's.</summary>
    internal bool GoesOnBy(LimitedTimeEventSheduleDefinition schedule)
    {
        var isSame = schedule.ID == Schedule.ID
            && schedule.LimitedTimeEventDefinitionID == Schedule.LimitedTimeEventDefinitionID
            && schedule.StartTimeEpoch == Schedule.StartTimeEpoch;
        if (isSame)
            Schedule = schedule;
        return isSame;
    }

    private static void Remove(List<Buff?> buffs)
    {
        Buffs?.RemoveBuffs(buffs);
        buffs.Clear();
    }
}

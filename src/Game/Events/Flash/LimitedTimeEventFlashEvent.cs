using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A coin shower: more coins for some minutes. The player can buy more time, as often as they like.</summary>
public sealed class LimitedTimeEventFlashEvent(
    LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition, int extendedCount, double baseDuration)
    : LimitedTimeEvent(schedule, definition)
{
    private const string c_extentionCost = "FlashEventExtentionCost";

    private CostDefinition? m_extentionCost;

    public int ExtendedCount { get; private set; } = extendedCount;

    /// <summary>Hours of one run and of each extension.</summary>
    public double GetExtentionAmount => baseDuration;

    public CostDefinition? GetExtentionCost() => m_extentionCost ??= App.DefinitionManager.GetCostByID(c_extentionCost);

    /// <summary>The buff to show for it, or none.</summary>
    public BuffDefinition? GetBuffDefinition() => ExternalBuffDefinitions.FirstOrDefault() ?? InternalBuffDefinitions.FirstOrDefault();

    public override void StartEvent()
    {
        ApplyExternalBuffs();
        App.GameEventManager.LimitedTimeEventFlashEventStarted(this);
    }

    public override void EndEvent()
    {
        ExitEvent();
        RemoveExternalBuffs();
        App.GameEventManager.LimitedTimeEventFlashEventEnded(this);
    }

    /// <summary>Sells more time; false when it is too dear.</summary>
    public bool ExtendEvent()
    {
        if (GetExtentionCost() is not { } cost || !ProfileManager.Instance!.Wallet.SpendCurrency(cost, save: false, updateUI: true))
            return false;
        FreeExtendEvent();
        return true;
    }

    /// <summary>Restarts the event with its full duration, for when the device's clock was set back to before its start.</summary>
    public void BeginAnew(DateTime now) => Schedule = new LimitedTimeEventSheduleDefinition(
        Schedule.ID, Schedule.LimitedTimeEventDefinitionID, UtilTime.ConvertDateTimeToString(now), UtilTime.ConvertToEpochSeconds(now),
        Schedule.DurationHours);

    public void FreeExtendEvent()
    {
        ExtendedCount++;
        Schedule.ExtendDuration(baseDuration);
    }
}

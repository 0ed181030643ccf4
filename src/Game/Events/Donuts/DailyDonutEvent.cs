using System.Numerics;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The donut runs of a day: the first is free, the next cost more and more.</summary>
public sealed class DailyDonutEvent : LimitedTimeEvent
{
    private const string c_costPerAttemptID = "daily_donuts_cost_per_attempt";
    private const string c_extentionCostID = "DailyDonutsExtendCost";

    /// <summary>Id of the pending reward that refunds a bought run if the game is closed before its end.</summary>
    private const string c_attemptID = "DailyDonutAttempt";

    private const string c_rewardID = "DailyDonut";
    private const string c_source = "daily_donuts_event";
    private const int c_mostIcons = 25;

    private const float c_gamePlayDuration = 15;

    private CostDefinition? m_costPerAttemptDefinition;

    public DailyDonutEvent(
        LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition, DailyDonutEventSaveData? save = null)
        : base(schedule, definition) =>
        AttemptsRemaining = Math.Min(save?.AttemptsRemaining ?? AttemptsMax, AttemptsMax);

    /// <summary>Free runs a day.</summary>
    public static int AttemptsMax => 1;

    public static int MaxPurchasedAttempts => 10;

    /// <summary>Seconds that each extension adds to every run.</summary>
    public static float DurationPerExtention => 15;

    public static CostDefinition? ExtentionCost => App.DefinitionManager.GetCostByID(c_extentionCostID);

    /// <summary>Seconds that a run lasts.</summary>
    public static float GamePlayDuration => c_gamePlayDuration + DurationPerExtention * CurrentExtentionCount;

    private static int CurrentExtentionCount =>
        LimitedTimeEventsManager.Instance?.DailyDonutsEventManager.CurrentExtentionCount ?? 0;

    /// <summary>Free runs left today; below 0 it counts the bought ones.</summary>
    public int AttemptsRemaining { get; internal set; }

    /// <summary>The same, without a run whose prize is pending: no save may hold both the prize and the run.</summary>
    public int AttemptsRemainingAfterPayment => AttemptsRemaining - (Reward is null ? 0 : 1);

    public bool UsedMaxNumberOfPurchasedAttempts => -AttemptsRemaining >= MaxPurchasedAttempts;

    /// <summary>Seconds left; 0 outside a run.</summary>
    public float CurrentGameplayDuration { get; private set; }

    /// <summary>From 1 at the start of a run to 0 at its end.</summary>
    public float GameTimerPercentage => CurrentGameplayDuration / GamePlayDuration;

    public bool GameTimerEnded => CurrentGameplayDuration == 0;

    /// <summary>The prize of the last run, until the player is back in the main mode.</summary>
    public RewardDefinition? Reward { get; private set; }

    /// <summary>No run is on.</summary>
    public bool AttemptFinished { get; private set; } = true;

    /// <summary>The price of the next run; none while one is free, or when no more can be had today.</summary>
    public CostDefinition? NextAttemptCost => AttemptsRemaining > 0 || UsedMaxNumberOfPurchasedAttempts
        ? null
        : new CostDefinition
        {
            ID = c_attemptID,
            CurrencyType = CurrencyType.Premium,
            CurrencyValue = (1 - AttemptsRemaining) * (CostPerAttempt?.CurrencyValue ?? 0),
        };

    private CostDefinition? CostPerAttempt =>
        m_costPerAttemptDefinition ??= App.DefinitionManager.GetCostByID(c_costPerAttemptID);

    /// <summary>Pays for the next run, if it costs anything; false when there is none to be had.</summary>
    public bool TryPayAttempt()
    {
        if (UsedMaxNumberOfPurchasedAttempts)
            return false;
        if (NextAttemptCost is not { } cost)
            return true;
        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            if (!profile.Wallet.SpendCurrency(cost, save: true, updateUI: true))
                return false;
            profile.Wallet.AddPendingReward(new RewardDefinition { ID = c_attemptID, PremiumCurrencyValue = cost.CurrencyValue });
            return true;
        }
    }

    internal DailyDonutEventSaveData ToSave() => new(
        ID, Schedule.StartTimeEpoch, UtilTime.ConvertToEpochSeconds(EndDate), AttemptsRemainingAfterPayment);

    /// <summary>A run begins.</summary>
    public override void EnterEvent()
    {
        base.EnterEvent();
        AttemptFinished = false;
        CurrentGameplayDuration = GamePlayDuration;
    }

    public void UpdateGameTimer(double timeStep) =>
        CurrentGameplayDuration = (float)Math.Max(CurrentGameplayDuration - timeStep, 0);

    /// <summary>The run is over. From now on its prize is part of every save.</summary>
    public void EndAttempt()
    {
        if (AttemptFinished)
            return;
        AttemptFinished = true;
        CurrentGameplayDuration = 0;
        Reward = CalculateReward(WorldProgressionManager.Instance!.CurrentProgressionData);
        var wallet = ProfileManager.Instance!.Wallet;
        wallet.RemovePendingReward(c_attemptID);
        wallet.AddPendingReward(Reward);
    }

    /// <summary>Pays the run's prize, once the player is back in the main mode.</summary>
    public override void ExitEvent()
    {
        base.ExitEvent();
        AttemptFinished = true;
        CurrentGameplayDuration = 0;
        if (Reward is not { } reward)
            return;
        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            Reward = null;
            profile.Wallet.RemovePendingReward(reward.ID);
            var amount = reward.PrestigeCurrencyValue;
            App.GameEventManager.CurrencyEarned(
                CurrencyType.Prestige, amount, c_source, Vector3.Zero, overridePosition: false,
                CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, useMaxIcons: true, c_mostIcons);
            App.GameEventManager.DailyDonutsCurrencyGained(amount);
            ConsumeAttempt();
            ProfileManager.SaveProfile(instant: true);
        }
    }

    private static RewardDefinition CalculateReward(ProgressionData progression) =>
        new() { ID = c_rewardID, PrestigeCurrencyValue = progression.WorldProgression };

    private void ConsumeAttempt()
    {
        AttemptsRemaining--;
        App.GameEventManager.DailyDonutAttemptConsumed(this);
        ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStats.DailyDonutEventCompletionCount++;
    }
}

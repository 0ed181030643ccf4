using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>The coin wheel: a spin boosts coins for some hours. More spins draw the level anew, other cat breaks extend it.</summary>
public sealed class EarningsMultiplierManager : SingletonInstance<EarningsMultiplierManager>
{
    public const string BuffID = "earnings_multiplier_buff";
    private const double c_maxStackDuration = TimeSpan.SecondsPerDay;
    private const int c_highestSegment = 5;

    private Buff? m_buff;
    private bool m_forceHighestNext;

    /// <summary>The boost began, changed or was extended (true), or ended (false).</summary>
    public event Action<bool>? OnBuffStateChanged;

    public event Action<double>? OnBuffDurationChanged;

    /// <summary>The segment on which the wheel must come to rest.</summary>
    public event Action<int>? OnSpinWheel;

    /// <summary>The wheel, segment by segment, in levels of the boost.</summary>
    public double[] Multipliers { get; } = [1, 2, 1, 2, 1, 3];

    public BuffDefinition BuffDefinition { get; private set; } = new();

    public Buff? GetBuff => m_buff;

    public bool IsApplied => m_buff is { CurrentDuration: > 0 };

    private static BuffManager Buffs => ClickerEngine.Instance!.BuffManager;

    internal static CTAOffer Offer(string name) => new(name, "earningsMultiplier", "earningsMultiplier");

    public double GetTimeRemaining() => IsApplied ? m_buff!.CurrentDuration : 0;

    public double GetMultiplierLevel() => m_buff?.Level ?? 0;

    public bool CanStack() => !IsApplied || GetTimeRemaining() + BuffDefinition.Duration < c_maxStackDuration;

    public double NumberOfStacks() => IsApplied ? Math.Floor(GetTimeRemaining() / BuffDefinition.Duration) + 1 : 0;

    public double MaxStacks() => c_maxStackDuration / BuffDefinition.Duration;

    public double NumberOfAvailableStacks() => MaxStacks() - NumberOfStacks();

    public void ForceHighestNext() => m_forceHighestNext = true;

    /// <summary>Draws a segment, if the wheel is there to show it.</summary>
    public void SpinMultiplierWheels()
    {
        if (OnSpinWheel is null)
            return;
        var segment = Stage.Random.Next(Multipliers.Length);
        if (m_forceHighestNext)
            segment = c_highestSegment;
        else if (IsApplied && GetMultiplierLevel() > 1)
            segment = 2 * Stage.Random.Next(1, 4) - 1;
        m_forceHighestNext = false;
        OnSpinWheel(segment);
    }

    /// <summary>Starts a boost, or changes the level of the running one without adding time.</summary>
    public void GainMultiplier(double level)
    {
        if (IsApplied)
        {
            var (definition, left) = (m_buff!.Definition, m_buff.CurrentDuration);
            Buffs.RemoveBuff(m_buff);
            m_buff = Buffs.ApplyWithSpecificDuration(definition, left, level);
        }
        else
        {
            m_buff = Buffs.AddBuffDefinition(BuffDefinition, level);
        }
        OnBuffStateChanged?.Invoke(true);
    }

    /// <summary>Adds time to the boost, or starts it again if it ran out during the cat break.</summary>
    public void ExtendMultiplier()
    {
        if (IsApplied)
            Buffs.ReApplyWithExtendedDuration(ref m_buff, BuffDefinition.Duration, GetMultiplierLevel());
        else
            m_buff = Buffs.AddBuffDefinition(BuffDefinition, Multipliers[0]);
        OnBuffStateChanged?.Invoke(true);
    }

    public void ReduceCurrentDuration(double seconds) =>
        Buffs.ReApplyWithReducedDuration(ref m_buff, Math.Max(0, seconds), GetMultiplierLevel());

    public void InitiateSpinAd() => RewardedBreak.Watch("Multiplier", result =>
    {
        if (result != AdsManager.ShowResult.Finished)
            return;
        Offer(IsApplied ? "respin" : "spin").Send(CountType.Conversion);
        SpinMultiplierWheels();
    });

    public void InitiateExtendAd() => RewardedBreak.Watch("MultiplierExtend", result =>
    {
        if (result != AdsManager.ShowResult.Finished)
            return;
        if (IsApplied)
            Offer("extend").Send(CountType.Conversion);
        ExtendMultiplier();
    });

    protected override void OnEnable()
    {
        BuffDefinition = App.DefinitionManager.GetBuffDefinitionByID(BuffID)!;
        var saved = ProfileManager.Instance!.PlayerProfile.ClickerProfileEarningsMultiplier;
        m_buff = Buffs.ApplyWithSpecificDuration(
            BuffDefinition, saved.CurrentDuration, Math.Max(Multipliers[0], saved.CurrentMultiplier));
        OnBuffStateChanged?.Invoke(IsApplied);
        App.GameEventManager.OnBuffDurationUpdated += OnBuffDurationUpdated;
    }

    protected override void OnDisable() => App.GameEventManager.OnBuffDurationUpdated -= OnBuffDurationUpdated;

    private void OnBuffDurationUpdated(Buff buff, double remainingTime)
    {
        if (buff != m_buff)
            return;
        if (remainingTime > 0)
        {
            OnBuffDurationChanged?.Invoke(remainingTime);
            return;
        }
        m_buff = null;
        OnBuffStateChanged?.Invoke(false);
    }
}

using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Clicker;

/// <summary>
/// Crowns the cat: the player gives up all coins and gets Golden Whiskers for the hired cats' levels and the trophies
/// gained since the last crown.
/// </summary>
public sealed class PrestigeManager : SingletonInstance<PrestigeManager>
{
    public const double PrestigeLevelRequirement = 500;
    public const double IdleLevelsPerPrestigeCurrency = 1000;

    /// <summary>The number of trophies that brings the first Golden Whisker.</summary>
    public const double ProgressionStartingPoint = 90;

    private const double c_progressionPerPrestigeCurrency = 15;
    private const double c_progressionExponent = 1.7;
    private const string c_paidForLevels = "prestige:levels";
    private const string c_paidForTrophies = "prestige:districts";
    private const string c_paidParty = "prestige:party";
    private const string c_ofParty = ":party";
    private const double c_sequenceSeconds = 2;
    private const int c_flyingIcons = 25;

    private bool m_prestiging;

    public PrestigeSkillsManager PrestigeSkillsManager { get; private set; } = null!;

    public double IdleGeneratorCurrencyAmount() =>
        Math.Max(0, WorthOfLevels() - PaidFor(c_paidForLevels));

    public double ProgressionCurrencyAmount() =>
        Math.Max(0, WorthOfTrophies() - PaidFor(c_paidForTrophies));

    public double GetNextPrestigeCurrencyAmount() => IdleGeneratorCurrencyAmount() + ProgressionCurrencyAmount();

    public double ProgressionStartingValue() => ProgressionStartingPoint - c_progressionPerPrestigeCurrency;

    public bool CanPrestige() =>
        !m_prestiging && ClickerEngine.Instance!.BaseClickerGenerator.Level >= PrestigeLevelRequirement;

    public void Prestige()
    {
        if (CanPrestige())
            StartSequence(PrestigeSequence());
    }

    protected override void OnEnable()
    {
        PrestigeSkillsManager = new PrestigeSkillsManager();
        App.GameEventManager.OnModeChangeStarted += OnModeChangeStarted;
    }

    protected override void OnDisable()
    {
        PrestigeSkillsManager.RemoveAllSkills();
        App.GameEventManager.OnModeChangeStarted -= OnModeChangeStarted;
    }

    private static string Party => ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.CurrentEventID ?? "";

    private static double WorthOfLevels() =>
        Math.Floor(ClickerEngine.Instance!.GetSumOfIdleGeneratorLevels() / IdleLevelsPerPrestigeCurrency);

    private double WorthOfTrophies()
    {
        var trophies = WorldProgressionManager.Instance!.GetCurrentWorldProgression() - ProgressionStartingValue();
        return Math.Floor(
            Math.Pow(Math.Max(0, trophies) / c_progressionPerPrestigeCurrency, c_progressionExponent));
    }

    /// <summary>How many Golden Whiskers were paid so far. Parties have cats and trophies of their own, so each starts at 0.</summary>
    private static double PaidFor(string key)
    {
        if (ModeManager.Current != ModeType.EventMode)
            return DefaultSave.Instance.GetDouble(key, 0);
        return DefaultSave.Instance.GetString(c_paidParty) == Party ? DefaultSave.Instance.GetDouble(key + c_ofParty, 0) : 0;
    }

    private static void Remember(double forLevels, double forTrophies)
    {
        var (levels, trophies) = (Math.Max(forLevels, PaidFor(c_paidForLevels)), Math.Max(forTrophies, PaidFor(c_paidForTrophies)));
        var suffix = "";
        if (ModeManager.Current == ModeType.EventMode)
        {
            suffix = c_ofParty;
            DefaultSave.Instance.SetString(c_paidParty, Party);
        }
        DefaultSave.Instance.SetDouble(c_paidForLevels + suffix, levels);
        DefaultSave.Instance.SetDouble(c_paidForTrophies + suffix, trophies);
    }

    private IEnumerator PrestigeSequence()
    {
        m_prestiging = true;
        var world = WorldProgressionManager.Instance!;
        // Once more if the next rival has come while a new district was being shown.
        do
        {
            // The last bite may have begun a new food or a fight.
            while (world.IsInFoodItemCompletedSequence || world.IsInBossStartSequence)
                yield return null;
            // The cats stop eating, so a running fight ends as a retreat.
            if (world.IsVersingBoss)
                yield return world.ForceEndBossProgression(BossResult.Retreated);
        }
        while (world.IsInBossStartSequence || world.IsVersingBoss);
        // A mode change that began meanwhile cancels the crown.
        if (ModeManager.Instance is { IsChangingModes: true })
        {
            m_prestiging = false;
            yield break;
        }

        var amount = GetNextPrestigeCurrencyAmount();
        App.GameStateManager.ChangeGameState(GameState.Prestiging);
        App.GameEventManager.PrestigeSequenceStart();
        App.GameEventManager.Prestige();
        Remember(WorthOfLevels(), WorthOfTrophies());
        // Coins on the table belong to the price, too.
        CoinStackManager.Instance?.ClaimInstantly(skipFlyingIcons: true);
        ProfileManager.Instance!.Wallet.SetCurrency(CurrencyType.Soft, 0, save: false, updateUI: true);
        App.GameEventManager.CurrencyEarned(
            CurrencyType.Prestige, amount, "prestige", Vector3.Zero, overridePosition: false,
            CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, useMaxIcons: true, c_flyingIcons);
        ProfileManager.SaveProfile(true);
        yield return Wait.Seconds(c_sequenceSeconds);
        App.GameEventManager.PrestigeSequenceEnd();
        // If the player went to the tower meanwhile, the state is that of a fight there and must stay.
        if (App.GameStateManager.IsPrestiging)
            App.GameStateManager.ChangeGameState(GameState.Playing);
        m_prestiging = false;
        // Creates the cats again, which were removed when the coronation began.
        App.GameEventManager.ModeChangeGeneratorVisuals();
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        if (mode is ModeType.MainMode or ModeType.DailyDonut)
            PrestigeSkillsManager.ApplyAllSkills();
        else if (mode == ModeType.EventMode)
            PrestigeSkillsManager.RemoveAllSkills();

        // When the same party runs a second time, it starts at 0 again.
        var party = ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.EventProgression;
        if (mode == ModeType.EventMode && party is { WorldProgression: 0, Node: 0, SubNode: 0 })
            DefaultSave.Instance.SetString(c_paidParty, null);
    }
}

using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Clicker;

/// <summary>
/// Crowns the cat: all coins go, golden stars come for what the hired cats and the districts have grown since the last
/// crowning.
/// </summary>
public sealed class PrestigeManager : SingletonInstance<PrestigeManager>
{
    public const double PrestigeLevelRequirement = 500;

    private const double s_idleLevelsPerPrestigeCurrency = 1000;
    private const double s_progressionStartingPoint = 90;
    private const double s_progressionPerPrestigeCurrency = 15;
    private const double s_progressionExponent = 1.7;
    private const string PaidForLevels = "prestige:levels";
    private const string PaidForDistricts = "prestige:districts";
    private const double SequenceSeconds = 2;
    private const int FlyingIcons = 25;

    private bool m_prestiging;

    public PrestigeSkillsManager PrestigeSkillsManager { get; private set; } = null!;

    public double IdleGeneratorCurrencyAmount() =>
        Math.Max(0, WorthOfLevels() - DefaultSave.Instance.GetDouble(PaidForLevels, 0));

    public double ProgressionCurrencyAmount() =>
        Math.Max(0, WorthOfDistricts() - DefaultSave.Instance.GetDouble(PaidForDistricts, 0));

    public double GetNextPrestigeCurrencyAmount() => IdleGeneratorCurrencyAmount() + ProgressionCurrencyAmount();

    public double ProgressionStartingValue() => s_progressionStartingPoint - s_progressionPerPrestigeCurrency;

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

    private static double WorthOfLevels() =>
        Math.Floor(ClickerEngine.Instance!.GetSumOfIdleGeneratorLevels() / s_idleLevelsPerPrestigeCurrency);

    private double WorthOfDistricts()
    {
        var districts = WorldProgressionManager.Instance!.GetCurrentWorldProgression() - ProgressionStartingValue();
        return Math.Floor(
            Math.Pow(Math.Max(0, districts) / s_progressionPerPrestigeCurrency, s_progressionExponent));
    }

    private static void Remember(string key, double worth) =>
        DefaultSave.Instance.SetDouble(key, Math.Max(worth, DefaultSave.Instance.GetDouble(key, 0)));

    private IEnumerator PrestigeSequence()
    {
        m_prestiging = true;
        // The cats leave the table, so the rival wins it.
        if (WorldProgressionManager.Instance is { IsVersingBoss: true } world)
        {
            yield return Wait.While(() => world.IsInBossStartSequence);
            yield return world.ForceEndBossProgression(BossResult.Retreated);
        }
        var amount = GetNextPrestigeCurrencyAmount();
        App.GameStateManager.ChangeGameState(GameState.Prestiging);
        App.GameEventManager.PrestigeSequenceStart();
        App.GameEventManager.Prestige();
        Remember(PaidForLevels, WorthOfLevels());
        Remember(PaidForDistricts, WorthOfDistricts());
        ProfileManager.Instance!.Wallet.SetCurrency(CurrencyType.Soft, 0, save: false, updateUI: true);
        App.GameEventManager.CurrencyEarned(
            CurrencyType.Prestige, amount, "prestige", Vector3.Zero, overridePosition: false,
            CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, useMaxIcons: true, FlyingIcons);
        ProfileManager.SaveProfile(true);
        yield return Wait.Seconds(SequenceSeconds);
        App.GameEventManager.PrestigeSequenceEnd();
        App.GameStateManager.ChangeGameState(GameState.Playing);
        m_prestiging = false;
        // The cats left the stage for the crowning; now they come back.
        App.GameEventManager.ModeChangeGeneratorVisuals();
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        if (mode is ModeType.MainMode or ModeType.DailyDonut)
            PrestigeSkillsManager.ApplyAllSkills();
        else if (mode == ModeType.EventMode)
            PrestigeSkillsManager.RemoveAllSkills();
    }
}

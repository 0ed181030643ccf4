using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>Calls out how a fight begins and ends.</summary>
public sealed class CompetitionTransitionCallout : Component
{
    private const double c_secondsBeforeVictory = 0.5;
    private const double c_victorySeconds = 0.75;
    private const double c_defeatSeconds = 1.25;
    private const float c_popSeconds = 0.2f;

    private static readonly Curve s_pop = new(new(0, 0.4f), new(0.6f, 1.1f), new(1, 1));

    public SceneObject ReadyText { get; set; } = null!;

    public SceneObject GoText { get; set; } = null!;

    public SceneObject DefeatText { get; set; } = null!;

    public SceneObject VictoryText { get; set; } = null!;

    public string ReadySFX { get; set; } = "";

    public string GoSFX { get; set; } = "";

    public string CompetitionStartedSFX { get; set; } = "";

    /// <summary>No callouts during a change of mode, which cancels a fight that is about to begin.</summary>
    private static bool IsSilent => ModeManager.Instance is { IsChangingModes: true };

    public void ShowReady(BossProgression bossProgression)
    {
        if (IsSilent)
            return;
        Show(ReadyText);
        AudioManager.PlayOneShot(ReadySFX);
    }

    public void ShowGo()
    {
        ReadyText.SetActive(false);
        if (IsSilent)
            return;
        Show(GoText);
        AudioManager.PlayOneShot(GoSFX);
    }

    public void CompetitionStarted(BossProgression bossProgression)
    {
        GoText.SetActive(false);
        AudioManager.PlayOneShot(CompetitionStartedSFX);
    }

    public IEnumerator Victory()
    {
        yield return Wait.Seconds(c_secondsBeforeVictory);
        AudioManager.PlaySting(Stings.Victory);
        Show(VictoryText);
        yield return Wait.Seconds(c_victorySeconds);
        VictoryText.SetActive(false);
    }

    public IEnumerator Defeated()
    {
        AudioManager.PlaySting(Stings.Defeat);
        Show(DefeatText);
        yield return Wait.Seconds(c_defeatSeconds);
        DefeatText.SetActive(false);
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnBossReady += ShowReady;
        bus.OnBossGo += ShowGo;
        bus.OnBossStarted += CompetitionStarted;
        bus.OnBossEnded += OnBossEnded;
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnBossReady -= ShowReady;
        bus.OnBossGo -= ShowGo;
        bus.OnBossStarted -= CompetitionStarted;
        bus.OnBossEnded -= OnBossEnded;
    }

    private void OnBossEnded(BossResult result)
    {
        if (result == BossResult.Won)
            StartSequence(Victory());
        else if (result == BossResult.Lost)
            StartSequence(Defeated());
    }

    private void Show(SceneObject text)
    {
        text.SetActive(true);
        Stage.Motions.Play(
            text, c_popSeconds, time => text.Transform.LocalScale = new Vector2(s_pop.Evaluate(time)), Easing.Linear);
    }
}

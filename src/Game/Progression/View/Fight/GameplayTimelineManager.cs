/*
 * Turns boss and prestige events from the game event bus into timelines on screen. Each play
 * method first deactivates the objects of timelines that may linger from an earlier phase, then
 * activates its own timeline's object and plays it. The subscriptions last only while the
 * component is enabled, and the timelines must be assigned before that, as OnEnable already
 * touches three of them.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Plays the timelines of fights and of the coronation.</summary>
public sealed class GameplayTimelineManager : Component
{
    public Timeline BossIntro { get; set; } = null!;

    public Timeline BossVictory { get; set; } = null!;

    public Timeline BossDefeat { get; set; } = null!;

    public Timeline BossPrestige { get; set; } = null!;

    public void PlayBossIntro()
    {
        Hide(BossVictory);
        Hide(BossDefeat);
        Play(BossIntro);
    }

    public void PlayBossVictory()
    {
        Hide(BossIntro);
        Play(BossVictory);
    }

    public void PlayBossDefeat()
    {
        Hide(BossIntro);
        Play(BossDefeat);
    }

    public void PlayPrestige()
    {
        Hide(BossVictory);
        Hide(BossDefeat);
        Hide(BossIntro);
        Play(BossPrestige);
    }

    protected override void OnEnable()
    {
        PlayBossIntro();
        // Going through PlayBossIntro hides a leftover victory or defeat; stopping at once leaves
        // the intro's object active but not playing until a boss is ready.
        BossIntro.Stop();
        var bus = App.GameEventManager;
        bus.OnBossReady += OnBossReady;
        bus.OnBossEnded += OnBossEnded;
        bus.OnPrestigeSequenceStart += PlayPrestige;
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnBossReady -= OnBossReady;
        bus.OnBossEnded -= OnBossEnded;
        bus.OnPrestigeSequenceStart -= PlayPrestige;
    }

    private static void Play(Timeline timeline)
    {
        timeline.Object.SetActive(true);
        timeline.Play();
    }

    private static void Hide(Timeline timeline) => timeline.Object.SetActive(false);

    private void OnBossReady(BossProgression boss) => PlayBossIntro();

    private void OnBossEnded(BossResult result)
    {
        // Any result other than Won counts as a defeat.
        if (result == BossResult.Won)
            PlayBossVictory();
        else
            PlayBossDefeat();
    }
}

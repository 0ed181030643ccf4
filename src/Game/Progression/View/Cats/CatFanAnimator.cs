using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Moves a hired cat: it cheers over its own output and celebrates beaten rivals.</summary>
public sealed class CatFanAnimator : Component
{
    private const float c_fade = 0.1f;

    /// <summary>
    /// While another window is in use, only one cat in this many celebrates a win: each moving cat has to be drawn again.
    /// </summary>
    private const int c_celebrators = 4;

    private static readonly string[] s_cheerAnimations = [CatClips.Cheer];
    private static readonly string[] s_celebrationAnimations = [CatClips.Cheer2];
    private static readonly string[] s_cheerIdles = [CatClips.Idle2];

    private BaseGenerator? m_generator;

    public ClipPlayer Animation { get; set; } = null!;

    public void Initialize(BaseGenerator? generator) => m_generator = generator;

    public string GetCheerAnimation() => Pick(s_cheerAnimations);

    public string GetIdleAnimation() => Pick(s_cheerIdles);

    public string GetCelebrationAnimation() => Pick(s_celebrationAnimations);

    public void Celebrate() => PlayThenIdle(GetCelebrationAnimation());

    protected override void OnEnable()
    {
        // Neighbours must not breathe and blink in step.
        Animation.Play(CatClips.Idle);
        Animation.Play(CatClips.Blink, layer: 1);
        Animation.Seek(Stage.Random.NextSingle() * CatMovements.Clips.Get(CatClips.Idle).Length);
        Animation.Seek(Stage.Random.NextSingle() * CatMovements.Clips.Get(CatClips.Blink).Length, layer: 1);
        Animation.Speed = 0.9f + Stage.Random.NextSingle() * 0.2f;
        if (App.Instance is null)
            return;
        App.GameEventManager.OnGeneratedVisuals += OnGenerated;
        App.GameEventManager.OnBossEnded += OnBossEnded;
    }

    protected override void OnDisable()
    {
        if (App.Instance is null)
            return;
        App.GameEventManager.OnGeneratedVisuals -= OnGenerated;
        App.GameEventManager.OnBossEnded -= OnBossEnded;
    }

    private void OnGenerated(BaseGenerator generator)
    {
        if (ReferenceEquals(generator, m_generator))
            PlayThenIdle(GetCheerAnimation());
    }

    private void OnBossEnded(BossResult result)
    {
        if (result == BossResult.Won && (!Stage.Pace.IsHardlySeen || Stage.Random.Next(c_celebrators) == 0))
            Celebrate();
    }

    private void PlayThenIdle(string clip)
    {
        Animation.CrossFade(clip, c_fade);
        Animation.CrossFadeQueued(GetIdleAnimation(), c_fade);
        Animation.CrossFadeQueued(CatClips.Idle, c_fade);
    }

    private string Pick(string[] clips) => clips[Stage.Random.Next(clips.Length)];
}

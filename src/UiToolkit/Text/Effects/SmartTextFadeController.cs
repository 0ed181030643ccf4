using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Shows and hides a text through the fade effect on its object, or through another one.</summary>
public sealed class SmartTextFadeController : Component
{
    private SmartTextFadeFX? m_fadeFX;
    private Sequence? m_runningRoutine;
    private bool m_isShowing;

    public SmartTextFadeFX FadeFX
    {
        get => m_fadeFX ??= Get<SmartTextFadeFX>() ?? Object.Add<SmartTextFadeFX>();
        set => m_fadeFX = value;
    }

    public TimingMode ShowTimingMode { get; set; }

    public float ShowTiming { get; set; } = 5;

    public TimingMode HideTimingMode { get; set; }

    public float HideTiming { get; set; } = 5;

    /// <summary>Whether the fade follows game time, which stops in pauses, instead of real time.</summary>
    public bool UseTimeScale { get; set; } = true;

    private double Now => UseTimeScale ? Stage.Time.Now : Stage.Time.RealNow;

    public void ShowFade()
    {
        m_runningRoutine?.Stop();
        FadeFX.FadeOffset = 0;
        Start(isShowing: true);
    }

    public void HideFade()
    {
        m_runningRoutine?.Stop();
        FadeFX.FadeOffset = FadeFX.FullyVisibleOffset;
        Start(isShowing: false);
    }

    /// <summary>Ends a fade with all of the text or with nothing of it.</summary>
    public void StopFade(bool showAllText)
    {
        m_runningRoutine?.Stop();
        m_runningRoutine = null;
        FadeFX.FadeOffset = showAllText ? FadeFX.FullyVisibleOffset : 0;
    }

    // Disabling stops the sequence, so the fade is completed; otherwise the text would stay half visible.
    protected override void OnDisable()
    {
        if (m_runningRoutine is not null)
            StopFade(m_isShowing);
    }

    protected override void OnCloned() => m_runningRoutine = null;

    private void Start(bool isShowing)
    {
        m_isShowing = isShowing;
        m_runningRoutine = StartSequence(isShowing
            ? FadeRoutine(ShowTimingMode, ShowTiming)
            : FadeRoutine(HideTimingMode, HideTiming));
    }

    private IEnumerator FadeRoutine(TimingMode timingMode, float timing)
    {
        // By then a new text is laid out, and its characters are counted.
        yield return Wait.EndOfFrame;
        var duration = timingMode == TimingMode.CompleteInSeconds ? timing : timing > 0 ? FadeFX.CharacterCount / timing : 0;
        var (start, from) = (Now, FadeFX.FadeOffset);
        var target = m_isShowing ? FadeFX.FullyVisibleOffset : 1;
        while (Now < start + duration)
        {
            FadeFX.FadeOffset = from + (float)((Now - start) / duration) * (target - from);
            yield return null;
        }

        // The text is invisible at both 1 and 0; the next fade-in starts at 0.
        FadeFX.FadeOffset = m_isShowing ? target : 0;
        m_runningRoutine = null;
    }
}

using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Covers the world while it changes its look.</summary>
public sealed class ThemeTransitionScreen : ScreenBase
{
    /// <summary>Parent of the whole cover; active while the world is covered.</summary>
    public SceneObject? BackingParent { get; set; }

    public CanvasGroup? CanvasGroup { get; set; }

    public ThemeCover? Cover { get; set; }

    /// <summary>Seconds.</summary>
    public float FadeTime { get; set; } = 0.2f;

    public override bool BackButtonPressed() => BackingParent!.ActiveSelf;

    protected override void AddEvents()
    {
        App.UIEventManager.OnProgressionThemeChangeStart += ShowTransition;
        App.UIEventManager.OnProgressionThemeChangeEnd += HideTransition;
        BackingParent!.SetActive(false);
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnProgressionThemeChangeStart -= ShowTransition;
        App.UIEventManager.OnProgressionThemeChangeEnd -= HideTransition;
    }

    private void ShowTransition(ProgressionTheme theme)
    {
        SetHeader(theme.ID);
        Cover!.Show(theme);
        if (ModeManager.Current != ModeType.DailyDonut)
            StartSequence(FadeIn());
    }

    private void HideTransition(ProgressionTheme theme) => StartSequence(FadeOut());

    private IEnumerator FadeIn()
    {
        CanvasGroup!.Alpha = 0;
        BackingParent!.SetActive(true);
        for (var time = 0f; time < FadeTime;)
        {
            time += Stage.Time.Delta;
            CanvasGroup.Alpha = time / FadeTime;
            yield return null;
        }
    }

    private IEnumerator FadeOut()
    {
        for (var time = ModeManager.Current == ModeType.DailyDonut ? 0 : FadeTime; time > 0;)
        {
            time -= Stage.Time.Delta;
            CanvasGroup!.Alpha = time / FadeTime;
            yield return null;
        }
        BackingParent!.SetActive(false);
    }
}

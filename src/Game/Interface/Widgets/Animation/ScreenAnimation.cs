using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Interface;

/// <summary>Pops a screen open whenever it is shown, and shut before it goes.</summary>
public sealed class ScreenAnimation : Component
{
    /// <summary>Heard whenever the player closes something.</summary>
    public const string CloseEvent = "ui/close";

    private const float c_fadeInSeconds = 0.15f;
    private const float c_closeSeconds = 0.12f;
    private const float c_closedScale = 0.85f;

    public bool IgnoreSFX { get; set; }

    /// <summary>Heard in place of the setting's own sound.</summary>
    public string OpenStartEvent { get; set; } = "";

    public ScreenAnimationType ScreenAnimationType { get; set; }

    /// <summary>The screen's own way to open, played when the type is Count.</summary>
    public ScreenAnimationSetting? OverrideScreenAnimationSetting { get; set; }

    /// <summary>The part that grows as the screen opens.</summary>
    public SceneObject? AnimationParent { get; set; }

    /// <summary>The part that fades in and out.</summary>
    public CanvasGroup? Fade { get; set; }

    public string GetOpenStartEvent =>
        OpenStartEvent.Length > 0 ? OpenStartEvent : OverrideScreenAnimationSetting?.OpenStartEvent ?? "";

    public void Play()
    {
        if (App.GameStateManager.IsLoading
            || SceneStateManager.Instance?.IsLoadingInitialScenes == true
            || ModeManager.Instance?.IsChangingModes == true)
            return;
        StopSequences();
        if (ScreenAnimationType != ScreenAnimationType.Count)
        {
            OverrideScreenAnimationSetting =
                VisualDatabasesManager.Instance?.ScreenAnimationDatabase.GetScreenAnimationSetting(ScreenAnimationType);
        }

        if (OverrideScreenAnimationSetting is { } setting)
            StartSequence(Open(setting));
    }

    /// <summary>Shrinks and fades the screen. Presses go through it.</summary>
    public Motion Close()
    {
        StopSequences();
        if (!IgnoreSFX)
            AudioManager.PlayOneShot(CloseEvent);
        // Presses reach what lies behind from now on.
        if (Fade != null)
            Fade.IsInteractable = Fade.BlocksRaycasts = false;
        return Stage.Motions.Play(this, c_closeSeconds, ShowClosing, Easing.InQuad);
    }

    protected override void OnEnable()
    {
        ShowClosing(0);
        if (Fade != null)
            Fade.IsInteractable = Fade.BlocksRaycasts = true;
        Play();
    }

    private IEnumerator Open(ScreenAnimationSetting setting)
    {
        if (!IgnoreSFX)
            AudioManager.PlayOneShot(GetOpenStartEvent);
        var length = setting.AnimationLength;
        for (var time = 0f; time < length;)
        {
            time = Math.Min(time + Stage.Time.Delta, length);
            var share = time / length;
            if (AnimationParent != null)
            {
                AnimationParent.Transform.LocalScale =
                    new Vector2(setting.ScaleCurveX.Evaluate(share), setting.ScaleCurveY.Evaluate(share));
            }

            if (Fade != null)
                Fade.Alpha = time / Math.Min(c_fadeInSeconds, length);
            yield return null;
        }
    }

    private void ShowClosing(float share)
    {
        if (AnimationParent != null)
            AnimationParent.Transform.LocalScale = new Vector2(float.Lerp(1, c_closedScale, share));
        if (Fade != null)
            Fade.Alpha = 1 - share;
    }
}

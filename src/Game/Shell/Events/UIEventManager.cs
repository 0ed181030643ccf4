using CrumbClub.Engine;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>Tells screens what other screens do. Every boot makes a new one.</summary>
public sealed class UIEventManager
{
    public Action<BottomBarButtonType>? OnBottomBarButtonPressed;
    public void BottomBarButtonPressed(BottomBarButtonType buttonType) => OnBottomBarButtonPressed?.Invoke(buttonType);

    public Action<BottomBarButtonType>? OnBottomBarButtonForcePressed;
    public void BottomBarButtonForcePressed(BottomBarButtonType buttonType) =>
        OnBottomBarButtonForcePressed?.Invoke(buttonType);

    public Action<BottomBarButtonType>? OnBottomBarScreenClosed;
    public void BottomBarScreenClosed(BottomBarButtonType bottomBarButtonType) =>
        OnBottomBarScreenClosed?.Invoke(bottomBarButtonType);

    public Action<BottomBarButtonType>? OnNotifyBottomBarScreenClosed;
    public void NotifyBottomBarScreenClosed(BottomBarButtonType bottomBarButtonType) =>
        OnNotifyBottomBarScreenClosed?.Invoke(bottomBarButtonType);

    public Action<double>? OnMultiBuyChanged;
    public void MultiBuyChanged(double newValue) => OnMultiBuyChanged?.Invoke(newValue);

    public Action? OnPrestigeButtonPressed;
    public void PrestigeButtonPressed() => OnPrestigeButtonPressed?.Invoke();

    public Action? OnWorldProgressionUIRefresh;
    public void WorldProgressionUIRefresh() => OnWorldProgressionUIRefresh?.Invoke();

    public Action? OnTrophyGainedTutorial;
    public void TrophyGainedTutorial() => OnTrophyGainedTutorial?.Invoke();

    /// <summary>Other screens are seen through this camera now, or flat on the window.</summary>
    public Action<SceneCamera?>? OnCameraChanged;
    public void CameraChanged(SceneCamera? camera) => OnCameraChanged?.Invoke(camera);

    public Action<ProgressionTheme>? OnProgressionThemeChangeStart;
    public void ProgressionThemeChangeStart(ProgressionTheme progressionTheme) =>
        OnProgressionThemeChangeStart?.Invoke(progressionTheme);

    public Action<ProgressionTheme>? OnProgressionThemeChangeEnd;
    public void ProgressionThemeChangeEnd(ProgressionTheme progressionTheme) =>
        OnProgressionThemeChangeEnd?.Invoke(progressionTheme);

    public Action? OnForceStoreScrollTopTop;
    public void ForceStoreScrollTopTop() => OnForceStoreScrollTopTop?.Invoke();
}

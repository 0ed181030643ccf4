/*
 * Lets one screen react to another without holding a reference to it. A screen calls a method
 * here, and Tell passes the news to the handlers of the matching event. No pressed button, theme
 * or camera is remembered, so a screen that subscribes late does not learn of earlier changes.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>Tells screens what other screens do. Every boot makes a new one.</summary>
public sealed class UIEventManager
{
    public event Action<BottomBarButtonType>? OnBottomBarButtonPressed;
    public void BottomBarButtonPressed(BottomBarButtonType buttonType) => OnBottomBarButtonPressed.Tell(buttonType);

    /// <summary>
    /// Separate from OnBottomBarButtonPressed: a handler that should react to both kinds of press
    /// must subscribe to both.
    /// </summary>
    public event Action<BottomBarButtonType>? OnBottomBarButtonForcePressed;
    public void BottomBarButtonForcePressed(BottomBarButtonType buttonType) =>
        OnBottomBarButtonForcePressed.Tell(buttonType);

    public event Action<BottomBarButtonType>? OnBottomBarScreenClosed;
    public void BottomBarScreenClosed(BottomBarButtonType bottomBarButtonType) =>
        OnBottomBarScreenClosed.Tell(bottomBarButtonType);

    /// <summary>
    /// Has the same payload as OnBottomBarScreenClosed, but neither event raises the other.
    /// </summary>
    public event Action<BottomBarButtonType>? OnNotifyBottomBarScreenClosed;
    public void NotifyBottomBarScreenClosed(BottomBarButtonType bottomBarButtonType) =>
        OnNotifyBottomBarScreenClosed.Tell(bottomBarButtonType);

    public event Action<double>? OnMultiBuyChanged;
    public void MultiBuyChanged(double newValue) => OnMultiBuyChanged.Tell(newValue);

    public event Action? OnPrestigeButtonPressed;
    public void PrestigeButtonPressed() => OnPrestigeButtonPressed.Tell();

    /// <summary>
    /// TutorialFeatureUnlockUI components listen here unless they follow nodes, and read their
    /// feature's state again. Raise it after the feature states have been updated, or they will
    /// show the old one.
    /// </summary>
    public event Action? OnWorldProgressionUIRefresh;
    public void WorldProgressionUIRefresh() => OnWorldProgressionUIRefresh.Tell();

    public event Action? OnTrophyGainedTutorial;
    public void TrophyGainedTutorial() => OnTrophyGainedTutorial.Tell();

    /// <summary>Raised with the camera that shows other screens from now on; null if they are drawn without one.</summary>
    public event Action<SceneCamera?>? OnCameraChanged;
    public void CameraChanged(SceneCamera? camera) => OnCameraChanged.Tell(camera);

    /// <summary>
    /// Comes with the same theme type as OnProgressionThemeChangeEnd, and the caller has to raise
    /// both.
    /// </summary>
    public event Action<ProgressionTheme>? OnProgressionThemeChangeStart;
    public void ProgressionThemeChangeStart(ProgressionTheme progressionTheme) =>
        OnProgressionThemeChangeStart.Tell(progressionTheme);

    public event Action<ProgressionTheme>? OnProgressionThemeChangeEnd;
    public void ProgressionThemeChangeEnd(ProgressionTheme progressionTheme) =>
        OnProgressionThemeChangeEnd.Tell(progressionTheme);

    public event Action? OnForceStoreScrollTopTop;
    public void ForceStoreScrollTopTop() => OnForceStoreScrollTopTop.Tell();
}

using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Watches how much of the screen can be seen. Like the stage, it belongs to the thread that runs the game.</summary>
public static class ScreenSafeAreaChecker
{
    [ThreadStatic]
    private static ISafeAreaPlatform? s_platform;

    [ThreadStatic]
    private static Action? s_onSafeAreaChanged;

    [ThreadStatic]
    private static Rect s_lastSafeAreaRect;

    [ThreadStatic]
    private static bool s_ignoreSafeAreaChange;

    [ThreadStatic]
    private static Stage? s_watchedStage;

    /// <summary>What is hidden at each edge, as shares of the screen.</summary>
    [field: ThreadStatic]
    public static TitleSafeArea.Edges SafeAreaRatio { get; set; }

    /// <summary>
    /// Adds a listener. The first one starts the checker, for a desktop unless <see cref="InitSafeAreaChecker"/> was called.
    /// </summary>
    public static void AddListener(Action callback)
    {
        if (s_platform is null)
            InitSafeAreaChecker(new SafeAreaPlatform_Desktop());
        if (!ReferenceEquals(s_watchedStage, Stage.Current))
            StartSafeAreaChecker();
        s_onSafeAreaChanged += callback;
    }

    public static void RemoveListener(Action callback) => s_onSafeAreaChanged -= callback;

    /// <summary>Sets the platform to ask. Call it before the first scene, unless the platform is a desktop.</summary>
    public static void InitSafeAreaChecker(ISafeAreaPlatform platform)
    {
        s_platform = platform;
        s_onSafeAreaChanged = null;
        s_ignoreSafeAreaChange = false;
        ScreenUtils.OnScreenResolutionChanged -= OnScreenResolutionChanged;
        ScreenUtils.OnScreenResolutionChanged += OnScreenResolutionChanged;
        s_lastSafeAreaRect = platform.SafeArea;
        UpdateSafeAreaRatio(s_lastSafeAreaRect);
    }

    /// <summary>Checks the safe area once a frame from now on.</summary>
    public static void StartSafeAreaChecker()
    {
        s_watchedStage?.RemoveSystem(FramePhase.Update, Check);
        s_watchedStage = Stage.Current;
        s_watchedStage.AddSystem(FramePhase.Update, Check);
    }

    private static void UpdateSafeAreaRatio(Rect safeArea)
    {
        var screen = s_platform!.ScreenSize;
        SafeAreaRatio = new TitleSafeArea.Edges(
            safeArea.X / screen.X, 1 - safeArea.XMax / screen.X, 1 - safeArea.YMax / screen.Y, safeArea.Y / screen.Y);
    }

    // The area in pixels will change with the resolution, but not what can be seen.
    private static void OnScreenResolutionChanged() => s_ignoreSafeAreaChange = true;

    private static void Check()
    {
        var safeArea = s_platform!.SafeArea;
        if (safeArea == s_lastSafeAreaRect)
            return;
        s_lastSafeAreaRect = safeArea;
        if (s_ignoreSafeAreaChange)
        {
            s_ignoreSafeAreaChange = false;
            return;
        }
        UpdateSafeAreaRatio(safeArea);
        s_onSafeAreaChanged?.Invoke();
    }
}

using System.Numerics;
using CrumbClub.Game.Events;

namespace CrumbClub.Game.Shell;

/// <summary>Tells whoever listens what happened in the game. Every boot makes a new one, so reach it through <see cref="App"/>.</summary>
public sealed partial class GameEventManager
{
    public Action<GameState, GameState>? OnGameStateChanged;
    public void GameStateChanged(GameState previousState, GameState newState) =>
        OnGameStateChanged?.Invoke(previousState, newState);

    public Action? OnAppLoadComplete;
    public void AppLoadComplete() => OnAppLoadComplete?.Invoke();

    public Action? OnBootProgressComplete;
    public void BootProgressComplete() => OnBootProgressComplete?.Invoke();

    public Action<bool>? OnAppResumed;
    public void AppResumed(bool resumedFromAd) => OnAppResumed?.Invoke(resumedFromAd);

    public Action<TimeSpan, bool, bool>? OnAppResumedTime;
    public void AppResumedTime(TimeSpan time, bool resumedFromAd, bool subtrackTime) =>
        OnAppResumedTime?.Invoke(time, resumedFromAd, subtrackTime);

    public Action<string, float>? OnAppLoadProgress;
    public void AppLoadProgress(string progressStep, float progressPercentage) =>
        OnAppLoadProgress?.Invoke(progressStep, progressPercentage);

    public Action? OnOfflineEarningsClaimed;
    public void OfflineEarningsClaimed() => OnOfflineEarningsClaimed?.Invoke();

    /// <summary>A bite: the press position is none when nobody pressed.</summary>
    public event Action<Vector2?>? OnPlayerClicked;
    public void PlayerClicked(Vector2? pressPosition) => OnPlayerClicked?.Invoke(pressPosition);

    public event Action? OnAutoClicked;
    public void AutoClicked() => OnAutoClicked?.Invoke();

    public Action? OnPlayerAutoClicked;
    public void PlayerAutoClicked() => OnPlayerAutoClicked?.Invoke();

    public Action<SceneName>? OnSceneOpen;
    public void SceneOpen(SceneName screen) => OnSceneOpen?.Invoke(screen);

    public Action<ScreenBase>? OnSceneClosed;
    public void SceneClosed(ScreenBase sceneScreen) => OnSceneClosed?.Invoke(sceneScreen);

    public Action<ModeType, ModeType, LimitedTimeEvent?>? OnModeChangeStarted;
    public void ModeChangeStarted(ModeType type, ModeType previous, LimitedTimeEvent? lte) =>
        OnModeChangeStarted?.Invoke(type, previous, lte);

    public Action<ModeType, ModeType, LimitedTimeEvent?>? OnModeChangeGenerators;
    public void ModeChangeGenerators(ModeType type, ModeType previous, LimitedTimeEvent? lte) =>
        OnModeChangeGenerators?.Invoke(type, previous, lte);

    public Action? OnModeChangeGeneratorVisuals;
    public void ModeChangeGeneratorVisuals() => OnModeChangeGeneratorVisuals?.Invoke();

    public Action<ModeType, ModeType>? OnModeChangeFinished;
    public void ModeChangeFinished(ModeType type, ModeType previousMode) =>
        OnModeChangeFinished?.Invoke(type, previousMode);

    public Action<ModeType>? OnModeChangeLoadStarted;
    public void ModeChangeLoadStarted(ModeType type) => OnModeChangeLoadStarted?.Invoke(type);

    public Action<ModeType, ModeType>? OnModeChangeLoadFinished;
    public void ModeChangeLoadFinished(ModeType type, ModeType previousMode) =>
        OnModeChangeLoadFinished?.Invoke(type, previousMode);

    public Action<float>? OnModeLoadProgress;
    public void ModeLoadProgress(float progressPercentage) => OnModeLoadProgress?.Invoke(progressPercentage);
}

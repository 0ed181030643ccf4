/*
 * Announces app loading, resuming, clicks, scenes and mode changes. Game code calls a method,
 * which passes its arguments to the event's handlers through Tell. The class holds nothing but the
 * handlers, and these belong to one instance: after a new boot, listeners have to subscribe again
 * on the new one. It does not enforce any order between events, so the callers must raise the
 * steps of a load or a mode change in sequence.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Events;

namespace CrumbClub.Game.Shell;

/// <summary>Tells whoever listens what happened in the game. Every boot makes a new one, so reach it through <see cref="App"/>.</summary>
public sealed partial class GameEventManager
{
    /// <summary>
    /// The previous state comes first and the new one second, the reverse of the mode change events
    /// below.
    /// </summary>
    public event Action<GameState, GameState>? OnGameStateChanged;
    public void GameStateChanged(GameState previousState, GameState newState) =>
        OnGameStateChanged.Tell(previousState, newState);

    public event Action? OnAppLoadComplete;
    public void AppLoadComplete() => OnAppLoadComplete.Tell();

    public event Action? OnBootProgressComplete;
    public void BootProgressComplete() => OnBootProgressComplete.Tell();

    public event Action<bool>? OnAppResumed;
    public void AppResumed(bool resumedFromAd) => OnAppResumed.Tell(resumedFromAd);

    /// <summary>
    /// Unlike OnAppResumed it also carries a time span. The bools are resumedFromAd and then
    /// subtrackTime.
    /// </summary>
    public event Action<TimeSpan, bool, bool>? OnAppResumedTime;
    public void AppResumedTime(TimeSpan time, bool resumedFromAd, bool subtrackTime) =>
        OnAppResumedTime.Tell(time, resumedFromAd, subtrackTime);

    /// <summary>
    /// The step name and the progress are passed on as given; no range is enforced for the float.
    /// </summary>
    public event Action<string, float>? OnAppLoadProgress;
    public void AppLoadProgress(string progressStep, float progressPercentage) =>
        OnAppLoadProgress.Tell(progressStep, progressPercentage);

    /// <summary>A bite: the press position is none when nobody pressed.</summary>
    public event Action<Vector2?>? OnPlayerClicked;
    public void PlayerClicked(Vector2? pressPosition) => OnPlayerClicked.Tell(pressPosition);

    /// <summary>
    /// Carries no position, unlike OnPlayerClicked, and raising it does not raise that event or
    /// OnPlayerAutoClicked.
    /// </summary>
    public event Action? OnAutoClicked;
    public void AutoClicked() => OnAutoClicked.Tell();

    public event Action? OnPlayerAutoClicked;
    public void PlayerAutoClicked() => OnPlayerAutoClicked.Tell();

    public event Action<SceneName>? OnSceneOpen;
    public void SceneOpen(SceneName screen) => OnSceneOpen.Tell(screen);

    public event Action<ScreenBase>? OnSceneClosed;
    public void SceneClosed(ScreenBase sceneScreen) => OnSceneClosed.Tell(sceneScreen);

    /// <summary>
    /// The new mode comes first and the previous one second. The event is null when the caller has
    /// none to give, so handlers must allow for that.
    /// </summary>
    public event Action<ModeType, ModeType, LimitedTimeEvent?>? OnModeChangeStarted;
    public void ModeChangeStarted(ModeType type, ModeType previous, LimitedTimeEvent? lte) =>
        OnModeChangeStarted.Tell(type, previous, lte);

    public event Action<ModeType, ModeType, LimitedTimeEvent?>? OnModeChangeGenerators;
    public void ModeChangeGenerators(ModeType type, ModeType previous, LimitedTimeEvent? lte) =>
        OnModeChangeGenerators.Tell(type, previous, lte);

    /// <summary>
    /// Takes no arguments, so a handler that needs the mode must get it elsewhere or keep it from
    /// an earlier step.
    /// </summary>
    public event Action? OnModeChangeGeneratorVisuals;
    public void ModeChangeGeneratorVisuals() => OnModeChangeGeneratorVisuals.Tell();

    public event Action<ModeType, ModeType>? OnModeChangeFinished;
    public void ModeChangeFinished(ModeType type, ModeType previousMode) =>
        OnModeChangeFinished.Tell(type, previousMode);

    public event Action<ModeType>? OnModeChangeLoadStarted;
    public void ModeChangeLoadStarted(ModeType type) => OnModeChangeLoadStarted.Tell(type);

    /// <summary>
    /// New mode first, then the previous one, while OnModeChangeLoadStarted names only one mode.
    /// </summary>
    public event Action<ModeType, ModeType>? OnModeChangeLoadFinished;
    public void ModeChangeLoadFinished(ModeType type, ModeType previousMode) =>
        OnModeChangeLoadFinished.Tell(type, previousMode);

    public event Action<float>? OnModeLoadProgress;
    public void ModeLoadProgress(float progressPercentage) => OnModeLoadProgress.Tell(progressPercentage);
}

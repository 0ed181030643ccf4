namespace CrumbClub.Game.Shell;

/// <summary>Says what the game is doing and whether it may go on.</summary>
public sealed class GameStateManager
{
    private bool m_paused;
    private bool m_pausedModeChange = true;
    private bool m_pausedOffline;

    public GameState GameState { get; private set; }

    public bool IsLoading => GameState == GameState.Loading;

    public bool IsPlaying => GameState == GameState.Playing;

    public bool IsVersingBoss => GameState == GameState.VersingBoss;

    public bool IsPrestiging => GameState == GameState.Prestiging;

    /// <summary>Any reason to pause is enough.</summary>
    public bool IsPaused => m_paused || m_pausedModeChange || m_pausedOffline || (IsInMenu && IsVersingBoss);

    /// <summary>The player is asked something that has nothing to do with the game. Fights wait for the answer.</summary>
    public bool IsInMenu { get; set; }

    /// <summary>One food item is eaten and the next has not come yet.</summary>
    public bool IsBetweenSubNodes { get; set; }

    public bool IsWatchingAd { get; private set; }

    /// <summary>Saves may note the time; off during the boot, which still needs the last one.</summary>
    public bool ShouldSaveLastDateTime { get; set; }

    /// <summary>Whether the back end can be reached. The game's own runs on this machine, so somebody must say if it can't.</summary>
    public bool HasConnection { get; set; } = true;

    public static bool IsConnectedToInternet() => App.GameStateManager.HasConnection;

    public void SetWatchingAd(bool watching) => IsWatchingAd = watching;

    public void PauseGame(bool pause) => m_paused = pause;

    /// <summary>Pauses while there is no connection.</summary>
    public void OfflinePauseGame(bool pause) => m_pausedOffline = pause;

    /// <summary>Pauses while the mode changes; a new game is paused this way until it has booted.</summary>
    public void ModeChangePauseGame(bool pause) => m_pausedModeChange = pause;

    public void ChangeGameState(GameState newGameState)
    {
        var previous = GameState;
        GameState = newGameState;
        App.GameEventManager.GameStateChanged(previous, newGameState);
    }
}

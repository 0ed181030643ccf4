namespace CrumbClub.Game.Shell;

/// <summary>What the game as a whole is doing.</summary>
public enum GameState
{
    Booting,
    Loading,
    Playing,
    Paused,
    VersingBoss,
    BewteenSubNodes,
    Prestiging,
}

namespace CrumbClub.Game.Social;

/// <summary>
/// Whether the player is signed in on this device. A desktop asks nobody: whoever opens the game is its player, and
/// signing out lasts until the game ends.
/// </summary>
public static class GameServicesManager
{
    // Like the saved game, it belongs to the thread that runs the game.
    [ThreadStatic]
    private static bool s_isAuthenticated;

    /// <summary>Whether signing in may ask the player something.</summary>
    public enum SignInInteractivity
    {
        NoPrompt,
        CanPromptOnce,
        CanPromptAlways,
    }

    public static Task Initialise() => Authenticate(SignInInteractivity.CanPromptOnce);

    public static bool IsAuthenticated() => s_isAuthenticated;

    public static Task Authenticate(SignInInteractivity interactivity)
    {
        s_isAuthenticated = true;
        return Task.CompletedTask;
    }

    public static void LogOut() => s_isAuthenticated = false;
}

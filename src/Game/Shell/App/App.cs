namespace CrumbClub.Game.Shell;

/// <summary>The running game: the way to everything that exists once and is made anew at every boot.</summary>
public static class App
{
    public static GameEventManager GameEventManager { get; private set; } = new();

    public static UIEventManager UIEventManager { get; private set; } = new();

    public static AnalyticsManager AnalyticsManager { get; private set; } = new();

    public static GameStateManager GameStateManager { get; private set; } = new();

    /// <summary>Makes fresh managers: whoever listened to the old ones hears nothing more.</summary>
    public static void CreateManagers()
    {
        GameEventManager = new();
        UIEventManager = new();
        AnalyticsManager = new();
        GameStateManager = new();
    }
}

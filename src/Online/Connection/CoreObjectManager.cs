namespace CrumbClub.Online;

/// <summary>Where the client's parts find each other. Like the scene tree, it belongs to the game's thread.</summary>
public static class CoreObjectManager
{
    /// <summary>The manager that was set up last.</summary>
    [field: ThreadStatic]
    public static IOnlineServiceManager? ServiceManager { get; set; }
}

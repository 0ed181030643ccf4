namespace CrumbClub.Online;

/// <summary>Global access to the client's services, separate for each thread.</summary>
public static class CoreObjectManager
{
    /// <summary>The manager that was set up last.</summary>
    [field: ThreadStatic]
    public static IOnlineServiceManager? ServiceManager { get; set; }
}

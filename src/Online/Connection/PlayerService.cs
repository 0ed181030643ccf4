namespace CrumbClub.Online;

/// <summary>A service whose answers depend on who is logged in.</summary>
public abstract class PlayerService : OnlineService
{
    /// <summary>Null when the client's list has no such service.</summary>
    protected UserService? m_userService;

    protected bool IsLoggedIn => m_userService is { IsCurrentUserAuthenticated: true };

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        m_userService = serviceManager.GetService<UserService>();
    }
}

using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Finds the handler for a kind of identity, and logs the player out when the token becomes invalid.</summary>
public sealed class AuthServiceManager : Component
{
    [ThreadStatic]
    private static AuthServiceManager? s_instance;

    public delegate void AuthServiceTokenInvalidated(string serviceName, string token);

    public event AuthServiceTokenInvalidated? AuthTokenInvalidated;

    /// <summary>The scene's manager, or a new one that has no handlers.</summary>
    public static AuthServiceManager Instance
    {
        get
        {
            if (s_instance == null)
                s_instance = Stage.Current.Find<AuthServiceManager>()
                    ?? new SceneObject("Dunvel Auth Service Manager").Add<AuthServiceManager>();
            return s_instance;
        }
    }

    /// <summary>In the order in which they are asked.</summary>
    public AuthServiceHandler[] AuthServiceHandlers { get; set; } = [];

    public AuthServiceHandler? GetAuthService(string? serviceName) =>
        Array.Find(AuthServiceHandlers, handler => handler.AuthServiceName == serviceName);

    public void OnAuthInvalidated(string authServiceName, string authToken)
    {
        AuthTokenInvalidated?.Invoke(authServiceName, authToken);
        var users = CoreObjectManager.ServiceManager?.GetService<UserService>();
        if (users?.CurrentUser?.PrimaryAuthService?.Type == authServiceName)
            users.Logout();
    }

    protected override void OnStart()
    {
        foreach (var handler in AuthServiceHandlers)
            handler.AuthTokenInvalidated += token => OnAuthInvalidated(handler.AuthServiceName, token);
    }
}

namespace CrumbClub.Online;

public sealed partial class UserService
{
    private const string c_platform = "android";

    /// <summary>Creates an anonymous account. Its main way of logging in holds the token to log in with.</summary>
    public Task<UserOpCompleted> CreateAnonymousUser() =>
        CreateUser(new Dictionary<string, object?> { ["type"] = UserAuthService.GUID });

    public Task<UserOpCompleted> CreateAuthenticatedUser(string authType, string authToken) =>
        CreateUser(Identity(authType, authToken));

    public async Task<UserOpCompleted> Login(string authType, string authToken)
    {
        var login = new Dictionary<string, object?> { ["platform"] = c_platform, ["type"] = authType, ["token"] = authToken };
        var options = CurrentUser is null ? DunvelRequestOptions.None : DunvelRequestOptions.RequireAuth;
        var result = await EnterAs("/user/login/login", options, login);
        if (result.Success)
            LoginChanged?.Invoke(result.User);
        return result;
    }

    /// <summary>Logs in through the account API, which doesn't raise <see cref="LoginChanged"/>.</summary>
    public Task<AuthResult?> Login(
        string publicKeyUrl, string appBundleId, string playerId, ulong timestamp, string salt, string signature, string? platform) =>
        (CoreObjectManager.ServiceManager?.GetService<AuthService>()
            ?? throw new InvalidOperationException("The service list lacks the account API."))
        .Login(publicKeyUrl, appBundleId, playerId, timestamp, salt, signature, c_platform);

    /// <inheritdoc cref="Login(string, string, string, ulong, string, string, string?)"/>
    public Task<AuthResult?> Login(AppleGameCentreParams reqParams) => Login(
        reqParams.PublicKeyUrl!, reqParams.AppBundleId!, reqParams.PlayerId!, reqParams.Timestamp, reqParams.Salt!,
        reqParams.Signature!, reqParams.Platform);

    /// <summary>Gives an anonymous account another main way of logging in.</summary>
    public Task<UserOpCompleted> UpgradeUser(string authType, string authToken) =>
        Modify("/user/login/upgrade", authType, authToken);

    /// <summary>Adds one more way of logging in.</summary>
    public Task<UserOpCompleted> AttachService(string authType, string authToken) =>
        Modify("/user/login/attach", authType, authToken);

    /// <summary>Renames the player; the service may have tidied the name.</summary>
    public async Task<UserOpCompleted> ChangeCurrentUserAlias(string alias)
    {
        var owner = CurrentUser;
        var response = await PostAsync("/user/alias", DunvelRequestOptions.RequireAuth, ("alias", alias));
        var stored = response.Json()?.Text("alias");
        // Someone else may have logged in meanwhile, who keeps another name.
        var isStored = stored is not null && owner is not null && ReferenceEquals(owner, CurrentUser);
        if (isStored)
            owner!.Alias = stored!;
        return new UserOpCompleted(isStored, CurrentUser, response?.Status);
    }

    public async Task<UserListOpCompleted> UpdateCurrentFriends()
    {
        var owner = CurrentUser;
        var response = await PostAsync("/user/login/friendslist", DunvelRequestOptions.RequireAuth);
        var friends = new List<User>();
        var isWhole = response.Json()?.List("friends") is not null;
        foreach (var entry in response.Json()?.Objects("friends") ?? [])
        {
            var friend = new User();
            isWhole = friend.Load(entry);
            if (!isWhole)
                break;
            friends.Add(friend);
        }

        // Someone else may have logged in meanwhile, whose friends these are not.
        isWhole &= ReferenceEquals(owner, CurrentUser);
        if (isWhole)
        {
            m_friends = friends;
            FriendsUpdated?.Invoke(friends);
        }
        return new UserListOpCompleted(isWhole, friends, response?.Status);
    }

    private static Dictionary<string, object?> Identity(string authType, string authToken) =>
        new() { ["type"] = authType, ["token"] = authToken };

    private async Task<UserOpCompleted> CreateUser(Dictionary<string, object?> login)
    {
        var response = await PostAsync("/user/login/create", DunvelRequestOptions.None, ("login", login));
        var user = new User();
        var isLoaded = response.Json()?.Object("user") is { } tree && user.Load(tree);
        return new UserOpCompleted(isLoaded, isLoaded ? user : null, response?.Status);
    }

    private async Task<UserOpCompleted> Modify(string path, string authType, string authToken)
    {
        var result = await EnterAs(path, DunvelRequestOptions.RequireAuth, Identity(authType, authToken));
        if (result.Success)
            UserModified?.Invoke(result.User!);
        return result;
    }

    /// <summary>Sends an identity and makes its account, with the session that comes back, the player's.</summary>
    private async Task<UserOpCompleted> EnterAs(string path, Request.Options options, Dictionary<string, object?> identity)
    {
        var response = await PostAsync(path, options, ("login", identity));
        var user = new User();
        if (response.Json()?.Object("login") is not { } login
            || login.Object("user") is not { } tree
            || login.Text("session_id") is not { } session
            || !user.Load(tree))
            return new UserOpCompleted(false, null, response?.Status);
        user.SessionID = session;
        SetCurrentUser(user);
        return new UserOpCompleted(true, user, response?.Status);
    }
}

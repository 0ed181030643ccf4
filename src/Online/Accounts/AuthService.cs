/*
 * Sends account requests and turns the answers into records. Public methods wrap their arguments
 * in an Identity, and private overloads give Ask the path, the options and a reader for the
 * answer. Ask stops at a fault before anything is sent. Login and Upgrade read with EnterAs, which
 * also replaces the current user, so UserService must be available by then.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>
/// The account API: creates accounts, logs in to them and adds identities, each proved by a token or by the identity's
/// provider. Bad arguments are logged and give null, and so does a refusal.
/// </summary>
public sealed partial class AuthService : OnlineService
{
    internal const string GUID = UserAuthService.GUID;
    internal const string FACEBOOK = "facebook";

    public override string ServiceURLName => "user";

    public override string ServiceVersionString => "v1";

    public Task<Account?> Create(string? authToken, string? authType) => Create(Identity.OfToken(authToken, authType));

    public Task<AuthResult?> Login(string? authToken, string? authType, string? platform) =>
        Login(Identity.OfToken(authToken, authType), platform);

    /// <summary>Gives the player's account a Facebook identity as its main one.</summary>
    public Task<AuthResult?> Upgrade(string? facebookToken) => Upgrade(Identity.OfToken(facebookToken, FACEBOOK));

    public Task<AttachResult?> Attach(string? authToken, string? authType) => Attach(Identity.OfToken(authToken, authType));

    /// <summary>The accounts that were used on a device.</summary>
    public Task<List<Account>?> FindUsers(string? udidType, string? udid)
    {
        // The ID is tested first, so when both arguments are missing only its message is logged.
        var fault = string.IsNullOrEmpty(udid) ? "Device ID (UDID) is not given."
            : string.IsNullOrEmpty(udidType) ? "Device ID type (UDID type) is not given."
            : null;
        // Built even when there is a fault, since it is Ask that stops the request.
        var device = new Dictionary<string, object?> { ["id"] = udid, ["type"] = udidType };
        return Ask(fault, "device/find", DunvelRequestOptions.None, answer => ParseAccountList(answer, "users"), ("device", device));
    }

    public Task<List<Account>?> Friends() =>
        Ask(null, "friends", DunvelRequestOptions.RequireAuth, answer => ParseAccountList(answer, "friends"));

    private static List<Account>? ParseAccountList(Dictionary<string, object?> answer, string key)
    {
        var accounts = new List<Account>();
        var list = answer.RequiredList(key);
        foreach (var element in list)
        {
            // One unreadable account discards the list, so callers never take a shortened list for
            // a full one.
            if (Account.Create(ConvertedValues.AsObject(element)) is not { } account)
            {
                Account.LogUnread(list);
                return null;
            }
            accounts.Add(account);
        }
        return accounts;
    }

    /// <summary>Makes the account that was logged in to the current user, without raising <see cref="UserService.LoginChanged"/>.</summary>
    private static AuthResult? EnterAs(Dictionary<string, object?> answer)
    {
        var login = answer.RequiredObject("login");
        // Thrown before the current user is touched, so an unreadable login leaves the former user
        // in place.
        var result = AuthResult.Create(login) ?? throw new FormatException("The service's login can't be read.");
        var user = new User();
        // The user gets its data and session ID before it becomes current, so nobody reading
        // CurrentUser finds it half filled.
        user.Load(login.RequiredObject("user"));
        user.SessionID = result.SessionId;
        var users = CoreObjectManager.ServiceManager?.GetService<UserService>()
            ?? throw new InvalidOperationException("Nobody keeps the player's account.");
        users.CurrentUser = user;
        return result;
    }

    private Task<Account?> Create(Identity identity) => Ask(
        identity.Fault, "create", DunvelRequestOptions.None, answer => Account.Create(answer.RequiredObject("user")),
        ("type", identity.Type), ("payload", identity.Payload));

    /// <summary>
    /// A fault of the identity hides a missing platform, as only one message is logged.
    /// </summary>
    private Task<AuthResult?> Login(Identity identity, string? platform) => Ask(
        identity.Fault ?? (string.IsNullOrEmpty(platform) ? "Platform is not given." : null),
        "login", DunvelRequestOptions.None, EnterAs,
        ("type", identity.Type), ("payload", identity.Payload), ("platform", platform));

    /// <summary>
    /// The answer holds a login just as that of "login" does, so EnterAs replaces the current user
    /// and session here too.
    /// </summary>
    private Task<AuthResult?> Upgrade(Identity identity) => Ask(
        identity.Fault, "upgrade", DunvelRequestOptions.RequireAuth, EnterAs,
        ("type", identity.Type), ("payload", identity.Payload));

    /// <summary>
    /// Reads the "bind" object only; unlike Upgrade, this leaves the current user as it is, and the
    /// caller gets the session ID in the result.
    /// </summary>
    private Task<AttachResult?> Attach(Identity identity) => Ask(
        identity.Fault, "attach", DunvelRequestOptions.RequireAuth, answer => AttachResult.Create(answer.RequiredObject("bind")),
        ("type", identity.Type), ("payload", identity.Payload));

    /// <summary>
    /// The common path of the requests here. Null stands for a fault, a failed response or a record
    /// that can't be read, while exceptions from the request or from read reach the caller through
    /// the task.
    /// </summary>
    private async Task<T?> Ask<T>(
        string? fault,
        string path,
        Request.Options options,
        Func<Dictionary<string, object?>, T?> read,
        params (string Key, object? Value)[] arguments)
        where T : class
    {
        if (fault is not null)
        {
            Log.Error(LogID.DUNVEL, "{0}", fault);
            return null;
        }
        // RequiredJson gives null for a failed or non-JSON response, and then read isn't called. A
        // successful JSON answer that holds no object throws a FormatException.
        return (await PostAsync(path, options, arguments)).RequiredJson() is { } answer ? read(answer) : null;
    }
}

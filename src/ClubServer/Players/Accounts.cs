/*
 * Handles accounts for two protocol forms that differ in where the identity stands: in a login
 * object, or in the arguments themselves. Each address reads an Identity first and passes it to a
 * shared method, which leaves finding, adding and binding to Players. Create and Login need no
 * logged-in player, while the others act on call.Player. Apart from Create, the methods that take
 * an identity end by issuing a new session.
 */
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Creating an account, logging in, adding ways to log in, and the player's name.</summary>
internal sealed class Accounts(Players players, Neighbours neighbours)
{
    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/user/login/create", Access.Game, call => Create(call, Identity.Read(call.Object("login"))));
        endpoints.Add("/user/login/login", Access.Game, call => Login(call, Identity.Read(call.Object("login"))));
        endpoints.Add("/user/login/upgrade", Access.Player, call => Upgrade(call, Identity.Read(call.Object("login"))));
        endpoints.Add("/user/login/attach", Access.Player, call => Attach(call, Identity.Read(call.Object("login"))));
        endpoints.Add("/user/login/friendslist", Access.Player, NoFriends);
        endpoints.Add("/user/alias", Access.Player, Rename);

        // The error passed to ReadPayload differs by address, so each call can fail with the code
        // of its own operation.
        endpoints.Add("/user/v1/create", Access.Game, call =>
            Create(call, Identity.ReadPayload(call.Arguments, Error.CreateAccountFailed)));
        endpoints.Add("/user/v1/login", Access.Game, call =>
            Login(call, Identity.ReadPayload(call.Arguments, Error.LoginFailed)));
        endpoints.Add("/user/v1/upgrade", Access.Player, call =>
            Upgrade(call, Identity.ReadPayload(call.Arguments, Error.UpgradeAccountFailed)));
        endpoints.Add("/user/v1/attach", Access.Player, Bind);
        endpoints.Add("/user/v1/friends", Access.Player, NoFriends);
    }

    /// <summary>
    /// The player must be added first, because the welcome letters are stored under the new number.
    /// The answer holds no session, so the game has to log in afterwards.
    /// </summary>
    private JsonObject Create(Call call, Identity identity)
    {
        var player = players.Add(call.Database, identity);
        neighbours.Welcome(call, player);
        return new JsonObject { ["user"] = players.DescribeToOwner(call.Database, player, identity) };
    }

    /// <summary>
    /// The player comes from the identity alone, as nobody is logged in yet.
    /// </summary>
    private JsonObject Login(Call call, Identity identity) =>
        LoggedIn(call, players.Find(call.Database, identity), identity);

    /// <summary>
    /// Binds the identity as primary to the account that is already logged in, so the player keeps
    /// their number. Attach differs only in binding it as not primary and in its error.
    /// </summary>
    private JsonObject Upgrade(Call call, Identity identity)
    {
        players.Bind(call.Database, call.Player, identity, isPrimary: true, Error.UpgradeAccountFailed);
        return LoggedIn(call, call.Player, identity);
    }

    private JsonObject Attach(Call call, Identity identity)
    {
        players.Bind(call.Database, call.Player, identity, isPrimary: false, Error.BindFailed);
        return LoggedIn(call, call.Player, identity);
    }

    /// <summary>
    /// Does the same binding as Attach, but this protocol form expects the answer under bind, with
    /// the service named beside the user and session. The service_id is the first 8 bytes of the
    /// identity's print, written as 16 hex digits.
    /// </summary>
    private JsonObject Bind(Call call)
    {
        var identity = Identity.ReadPayload(call.Arguments, Error.BindFailed);
        players.Bind(call.Database, call.Player, identity, isPrimary: false, Error.BindFailed);
        return new JsonObject
        {
            ["bind"] = new JsonObject
            {
                ["user"] = players.DescribeToOwner(call.Database, call.Player, identity),
                ["service_type"] = identity.Type,
                ["service_id"] = Convert.ToHexStringLower(identity.Print.AsSpan(0, 8)),
                ["session_id"] = players.NewSession(call.Database, call.Player),
            },
        };
    }

    /// <summary>
    /// The shared answer to login, upgrade and attach. The account is described as seen through the
    /// identity just used, and a session is requested on each call.
    /// </summary>
    private JsonObject LoggedIn(Call call, long player, Identity identity) => new()
    {
        ["login"] = new JsonObject
        {
            ["user"] = players.DescribeToOwner(call.Database, player, identity),
            ["session_id"] = players.NewSession(call.Database, player),
        },
    };

    /// <summary>Always empty: friends are made by letters, and stored by the games.</summary>
    private static JsonObject NoFriends(Call call) => new() { ["friends"] = new List<object?>() };

    private static JsonObject Rename(Call call)
    {
        // The trimmed alias is both stored and returned, so the game learns the name as it was
        // kept.
        var alias = call.Text("alias").Trim();
        call.Database.Run($"UPDATE players SET alias = {alias} WHERE id = {call.Player}");
        return new JsonObject { ["alias"] = alias };
    }
}

namespace CrumbClub.Online;

/// <summary>A player's account as the service describes it.</summary>
public sealed class User
{
    /// <summary>Ids up to this one are neighbours played by the club, the same in every club.</summary>
    public const long LastNeighbour = 999;

    /// <summary>
    /// Ids from this one on are unique among all clubs. Older clubs all began right after the neighbours, so their ids
    /// overlap.
    /// </summary>
    public const int FirstUnique = 1_000_000;

    public User()
    {
    }

    /// <summary>An account of which only the login is known yet.</summary>
    public User(string authService, string authId, string? authToken)
    {
        PrimaryAuthService = new UserAuthService { Type = authService, ID = authId, Token = authToken };
        AllAuthServices.Add(PrimaryAuthService);
    }

    public List<UserAuthService> AllAuthServices { get; private set; } = [];

    /// <summary>The player's number; 0 until it is known.</summary>
    public long DunvelID { get; private set; }

    public string Alias { get; set; } = "";

    public string Name { get; private set; } = "";

    public string SessionID { get; set; } = "";

    public bool HasApp { get; private set; }

    public UserAuthService? PrimaryAuthService { get; private set; }

    public bool IsAuthenticated => !string.IsNullOrEmpty(SessionID);

    public bool IsAnonymous => PrimaryAuthService?.Type == UserAuthService.GUID;

    public bool HasAuthService(string serviceTypeName) =>
        AllAuthServices.Exists(service => service.Type == serviceTypeName);

    /// <summary>
    /// Reads an account. False when it is invalid, and also when it names no main way of logging in, although everything
    /// else is then read.
    /// </summary>
    public bool Load(Dictionary<string, object?> dataTree)
    {
        if (!Helpers.TryGetTypedValue<long>(dataTree, "id", out var id)
            || !Helpers.TryGetTypedValue<string>(dataTree, "name", out var name)
            || !Helpers.TryGetTypedValue<string>(dataTree, "alias", out var alias))
            return false;
        Helpers.TryGetTypedValue<bool>(dataTree, "hasapp", out var hasApp);

        var methods = new List<UserAuthService>();
        UserAuthService? primary = null;
        foreach (var entry in dataTree.Objects("services"))
        {
            if (!entry.ContainsKey("type") || !entry.ContainsKey("id"))
                return false;
            var method = new UserAuthService
            {
                Type = entry["type"] as string,
                ID = entry["id"] as string,
                Token = entry.GetValueOrDefault("token") as string,
            };
            methods.Add(method);
            if (entry.ContainsKey("primary"))
                primary = method;
        }

        (DunvelID, Name, Alias, HasApp) = (id, name!, alias!, hasApp);
        AllAuthServices = methods;
        PrimaryAuthService = primary;
        return primary is not null;
    }
}

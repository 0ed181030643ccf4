using System.Security.Cryptography;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>The accounts: who exists, how they log in, and what others may know of them.</summary>
internal sealed class Players(Credentials credentials)
{
    /// <summary>Adds an account. Without a token, the player logs in by the one that the club issues.</summary>
    public long Add(ClubDatabase database, Identity identity)
    {
        var player = NewNumber(database);
        database.Run($"INSERT INTO players (id, salt) VALUES ({player}, {Credentials.NewSalt()})");
        if (identity.Token.Length > 0)
            Bind(database, player, identity, isPrimary: true, Error.CreateAccountFailed);
        else if (identity.Type != Identity.Guid)
            throw new ClubException(Error.CreateAccountFailed, "A token is missing.");
        return player;
    }

    /// <summary>Adds a token by which the player can log in.</summary>
    public void Bind(ClubDatabase database, long player, Identity identity, bool isPrimary, Error refusal)
    {
        if (identity.Token.Length == 0)
            throw new ClubException(refusal, "A token is missing.");
        if (WhoWasIssued(database, identity) != 0)
            throw new ClubException(refusal, "The club has issued this token itself.");
        var owner = database.Number(
            $"SELECT player FROM identities WHERE type = {identity.Type} AND token_hash = {identity.Print}");
        if (owner != 0 && owner != player)
            throw new ClubException(refusal, "Somebody else logs in by this token.");
        Limits.Check(
            database.Number($"SELECT count(*) FROM identities WHERE player = {player}") + 1, Limits.MostLogins, "logins of one player");
        if (isPrimary)
            database.Run($"UPDATE identities SET is_primary = 0 WHERE player = {player}");
        database.Run($"""
            INSERT INTO identities (type, token_hash, player, is_primary)
            VALUES ({identity.Type}, {identity.Print}, {player}, {isPrimary})
            ON CONFLICT DO UPDATE SET is_primary = max(is_primary, excluded.is_primary)
            """);
    }

    public long Find(ClubDatabase database, Identity identity)
    {
        var player = WhoWasIssued(database, identity);
        if (player == 0)
            player = database.Number(
                $"SELECT player FROM identities WHERE type = {identity.Type} AND token_hash = {identity.Print}");
        return player != 0 ? player : throw new ClubException(Error.LoginIncorrect, "Nobody logs in by this token.");
    }

    public string NewSession(ClubDatabase database, long player) =>
        credentials.NewSession(player, SaltOf(database, player)!);

    /// <summary>The player to whom the session belongs.</summary>
    public long Recognise(ClubDatabase database, string session) =>
        SaltOf(database, Credentials.PlayerOf(session)) is { } salt && credentials.IsSession(session, salt)
            ? Credentials.PlayerOf(session)
            : throw new ClubException(Error.InvalidSession, "The session is unknown.");

    public static bool Exists(ClubDatabase database, long player) => SaltOf(database, player) is not null;

    /// <summary>The account as others see it.</summary>
    public JsonObject Describe(ClubDatabase database, long player) => Describe(database, player, _ => "");

    /// <summary>The account as its owner sees it: with the token that the club issued and the one in this request.</summary>
    public JsonObject DescribeToOwner(ClubDatabase database, long player, Identity shown)
    {
        var login = credentials.Login(player, SaltOf(database, player)!);
        return Describe(database, player, print =>
            print is null ? login : print.AsSpan().SequenceEqual(shown.Print) ? shown.Token : "");
    }

    /// <summary>
    /// Friends know each other by their numbers alone. Random ones differ from those of other clubs, and from those given
    /// out since the copy was made from which a club may have been restored.
    /// </summary>
    private static long NewNumber(ClubDatabase database)
    {
        long number;
        do
            number = RandomNumberGenerator.GetInt32(User.FirstUnique, int.MaxValue);
        while (Exists(database, number));
        return number;
    }

    private static JsonObject Describe(ClubDatabase database, long player, Func<byte[]?, string> tokenOf)
    {
        var identities = database.Rows(
            $"SELECT type, token_hash, is_primary FROM identities WHERE player = {player} ORDER BY is_primary, type",
            row => (Type: row.Text(0), Print: row.Bytes(1), IsPrimary: row.Flag(2)));
        var services = new List<object?>
        {
            Service(Identity.Guid, $"{player}", tokenOf(null), !identities.Exists(identity => identity.IsPrimary)),
        };
        foreach (var (type, print, isPrimary) in identities)
            services.Add(Service(type, Convert.ToHexStringLower(print.AsSpan(0, 8)), tokenOf(print), isPrimary));
        return new JsonObject
        {
            ["id"] = player,
            ["name"] = "",
            ["alias"] = database.Rows($"SELECT alias FROM players WHERE id = {player}", row => row.Text(0))[0],
            ["hasapp"] = true,
            ["services"] = services,
        };
    }

    private static JsonObject Service(string type, string id, string token, bool isPrimary)
    {
        var service = new JsonObject { ["type"] = type, ["id"] = id, ["token"] = token };
        // Games treat the service as primary if the key is present, whatever its value.
        if (isPrimary)
            service["primary"] = true;
        return service;
    }

    /// <summary>The player to whom the club has issued this login; 0 if it hasn't.</summary>
    private long WhoWasIssued(ClubDatabase database, Identity identity) =>
        identity.Type == Identity.Guid && Credentials.PlayerOf(identity.Token) is var player
            && SaltOf(database, player) is { } salt && credentials.IsLogin(identity.Token, salt) ? player : 0;

    private static byte[]? SaltOf(ClubDatabase database, long player) =>
        database.Rows($"SELECT salt FROM players WHERE id = {player}", row => row.Bytes(0)).FirstOrDefault();
}

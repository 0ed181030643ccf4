using System.Security.Cryptography;
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>The club's service without its transport: takes requests and returns answers. Safe from any thread.</summary>
public sealed class ClubService : IDisposable
{
    private const int c_keyLength = 32;

    private readonly ClubOptions m_options;
    private readonly Envelope m_envelope;
    private readonly Endpoints m_endpoints = new();
    private readonly Players m_players;
    private readonly ClubDatabase m_database;
    private readonly Turns m_turns;

    public ClubService(ClubOptions options)
    {
        m_options = options;
        m_envelope = new Envelope(options.AppKey, options.AppSecret);
        m_database = options.Folder is null ? new ClubDatabase(null) : ClubFolder.OpenDatabase(options.Folder, options.KeepsMembers);
        m_turns = new Turns(m_database);
        try
        {
            m_players = new Players(new Credentials(FindKey()));
            AddEndpoints();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>
    /// Answers one request with JSON, once its changes are on disk. Refusals and faults change nothing and are
    /// answered with an error code.
    /// </summary>
    public async Task<byte[]> Answer(string path, Func<string, string?> header, byte[] body)
    {
        try
        {
            return await Handle(path, header, body).ConfigureAwait(false);
        }
        catch (ClubException refusal)
        {
            return Refuse(refusal.Code, refusal.Message);
        }
        catch (Exception fault)
        {
            Log.Exception(LogID.CLUB, "{0} failed: {1}", path, fault);
            return Refuse(Error.InternalError, "The club stumbled.");
        }
    }

    /// <summary>Whether this is the request of a game that knows the secret.</summary>
    public bool IsSigned(Func<string, string?> header, byte[] body) => m_envelope.IsSigned(body, header);

    /// <summary>A refusal in the form that games understand.</summary>
    public static byte[] Refuse(Error code, string message) => JSON.SerialiseToUtf8(new JsonObject
    {
        ["error"] = new JsonObject { ["code"] = (int)code, ["message"] = message },
    });

    /// <summary>Waits for the request that is being answered; later ones are refused.</summary>
    public void Dispose() => m_turns.Dispose();

    private Task<byte[]> Handle(string path, Func<string, string?> header, byte[] body)
    {
        if (!m_endpoints.TryGet(path, out var access, out var answer))
            throw new ClubException(Error.Unknown, "There is no such service.");
        var arguments = access == Access.Anybody ? m_envelope.OpenBare(body, header) : m_envelope.Open(body, header);
        if (access is Access.Game or Access.Player)
            RefuseOldGames(arguments);

        var address = m_options.Address ?? $"http://{header("Host")}";
        // Serialised inside the transaction, so that a failure rolls the changes back.
        byte[] Work() => JSON.SerialiseToUtf8(
            answer(new Call(m_database, Now(), arguments)
            {
                Player = access == Access.Player ? m_players.Recognise(m_database, arguments.TextOr("session_id", "")) : 0,
                Address = address,
            }),
            disableCharacterReEncoding: true);
        return m_turns.Take(access == Access.Anybody ? Work : () => Nonces.Once(m_database, arguments.Text("nonce"), Now(), Work));
    }

    private void RefuseOldGames(JsonObject arguments)
    {
        if (m_options.OldestGame is { } oldest
            && Version.TryParse(arguments.TextOr("app_version", ""), out var version) && version < oldest)
            throw new ClubException(Error.OldAppVersion, "This game is too old for the club.");
    }

    private long Now() => (long)(m_options.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    private byte[] FindKey()
    {
        if (m_options.Folder is null)
            return RandomNumberGenerator.GetBytes(c_keyLength);
        var path = ClubFolder.KeyIn(m_options.Folder);
        if (ClubFolder.ReadSecret(path, c_keyLength) is { } key)
            return key;
        if (m_options.KeepsMembers && m_database.Number($"SELECT count(*) FROM players") is > 0 and var members)
            throw new InvalidDataException(
                $"{path} is missing or damaged. Without it, none of the club's {members} members can log in again. "
                + "Copy it from where the database came from; or, to begin a new club, take club.db away.");
        return ClubFolder.MakeSecret(path, c_keyLength);
    }

    private void AddEndpoints()
    {
        var events = new EventSchedule(FileOf("events.json"));
        var neighbours = new Neighbours(events);
        m_endpoints.Add("/handshake", Access.AnyVersion, call => new JsonObject { ["address"] = call.Address });
        m_endpoints.Add("/time", Access.Game, call => new JsonObject { ["utc"] = call.Now });
        new Accounts(m_players, neighbours).AddTo(m_endpoints);
        new Devices(m_players).AddTo(m_endpoints);
        new Inbox(neighbours, events).AddTo(m_endpoints);
        new Events(events).AddTo(m_endpoints);
        new Leaderboards().AddTo(m_endpoints);
        new Polls(FileOf("polls.json")).AddTo(m_endpoints);
        new PublicTexts(neighbours).AddTo(m_endpoints);
        new PrivateStates().AddTo(m_endpoints);
        new Rewards().AddTo(m_endpoints);
        new Blobs().AddTo(m_endpoints);
        new Settings(m_options.UpdateAddress).AddTo(m_endpoints);
    }

    private string? FileOf(string name) => m_options.Folder is { } folder ? Path.Combine(folder, name) : null;
}

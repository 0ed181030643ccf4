/*
 * Runs a ClubService in the test's own process and speaks to it as a game would. Ask adds a
 * version and a fresh nonce, signs the serialised message and hands it to Send, which calls the
 * service and decodes the answer; a test can also give Send a body written by hand. Join creates
 * an account, logs in and returns a TestPlayer. Folder and Clock belong to the TestClub and not to
 * the service, so they outlast a Restart.
 */
using System.Security.Cryptography;
using System.Text;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

/// <summary>A club in a temporary folder, on a clock that is moved by hand, and what games say to it.</summary>
internal sealed class TestClub : IDisposable
{
    /// <summary>
    /// 64 lowercase hex digits, the form that Ask draws at random. This one is fixed, for requests
    /// that are written by hand or sent again.
    /// </summary>
    public const string Nonce = "0102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f20";

    public const string UpdateAddress = "https://club.test/newest";

    /// <summary>
    /// The bytes 1 to 16. Services opened on copied folders get the same ones, so Key signs for
    /// them too.
    /// </summary>
    private static readonly byte[] s_secret = [.. Enumerable.Range(1, 16).Select(value => (byte)value)];

    private ClubService m_service;

    /// <summary>
    /// The files have to be in place before Open. Folder and Clock are ready by then, because
    /// property initialisers run before the constructor's body.
    /// </summary>
    public TestClub(string? events = null, string? polls = null)
    {
        if (events is not null)
            File.WriteAllText(Path.Combine(Folder, "events.json"), events);
        if (polls is not null)
            File.WriteAllText(Path.Combine(Folder, "polls.json"), polls);
        m_service = Open(Folder);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("crumb-club-server-").FullName;

    public ManualClock Clock { get; } = new(new DateTime(2026, 1, 2, 0, 0, 0, DateTimeKind.Utc));

    public long Now => (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public static byte[] Key => RequestSignature.DeriveKey(s_secret);

    /// <summary>Opens another club on the files of a folder.</summary>
    public ClubService Open(string folder) => new(new ClubOptions
    {
        Folder = folder,
        AppSecret = s_secret,
        Clock = Clock,
        OldestGame = new Version(1, 0),
        UpdateAddress = UpdateAddress,
    });

    /// <summary>Closes the club and opens it again, perhaps with something changed in its file.</summary>
    public void Restart(Action<ClubDatabase>? change = null)
    {
        // The order matters: the service lets go of the files, the change gets a database of its
        // own that is closed at the end of the block, and only then does a new service open them.
        m_service.Dispose();
        if (change is not null)
        {
            using var database = ClubFolder.OpenDatabase(Folder);
            change(database);
        }
        m_service = Open(Folder);
    }

    public TestPlayer Join()
    {
        // Creating the account yields an id and a token; the session comes only from the login
        // that follows.
        var user = Ask("/user/login/create", new() { ["login"] = new JsonObject { ["type"] = "guid" } }).Object("user");
        var token = ((JsonObject)user.List("services")[0]!).Text("token");
        return new TestPlayer(this, user.Number("id"), token, LogIn(token).Text("session_id"));
    }

    public JsonObject LogIn(string token, string type = "guid") => Ask(
        "/user/login/login",
        new() { ["login"] = new JsonObject { ["platform"] = "android", ["type"] = type, ["token"] = token } }).Object("login");

    public JsonObject Ask(string path, JsonObject? arguments = null) => Ask(m_service, path, arguments ?? []);

    public static JsonObject Ask(ClubService service, string path, JsonObject arguments)
    {
        // A new nonce for each request keeps it from looking like a replay.
        var nonce = RandomNumberGenerator.GetHexString(64, lowercase: true);
        return Ask(service, path, new(arguments) { ["app_version"] = "1.0.0" }, nonce);
    }

    /// <summary>A request as it is, with a nonce that may have been used.</summary>
    public JsonObject Replay(string path, JsonObject arguments, string nonce = Nonce) => Ask(m_service, path, arguments, nonce);

    public JsonObject Send(string path, string body, string nonce, string hash) => Send(m_service, path, body, nonce, hash);

    /// <summary>The code of a refusal; 0 for an answer.</summary>
    public static Error ErrorOf(JsonObject answer) =>
        answer.TryGetValue("error", out var error) ? (Error)((JsonObject)error!).Number("code") : Error.None;

    public void Dispose()
    {
        // The service goes first, so that its files are closed when the folder is deleted.
        m_service.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>
    /// Adds only the nonce. The version comes from the public Ask, so Replay sends none unless its
    /// arguments hold one.
    /// </summary>
    private static JsonObject Ask(ClubService service, string path, JsonObject arguments, string nonce)
    {
        // This one text is both signed and put into the body. Serialising again or changing a
        // character in between could break the hash.
        var message = JSON.Serialise(new JsonObject(arguments) { ["nonce"] = nonce }, disableCharacterReEncoding: true);
        var hash = RequestSignature.Sign(Key, Encoding.UTF8.GetBytes(message));
        return Send(service, path, $$"""{"msg":{{message}},"key":"crumb-club","hash":"{{hash}}"}""", nonce, hash);
    }

    /// <summary>
    /// The function passed to Answer plays the request's headers and gives null for names it
    /// doesn't know. Waiting for the result here keeps the tests synchronous.
    /// </summary>
    private static JsonObject Send(ClubService service, string path, string body, string nonce, string hash) =>
        (JsonObject)JSON.Deserialise(service.Answer(
            path,
            name => name switch { "nonce" => nonce, "rhash" => hash, "Host" => "club.test:5080", _ => null },
            Encoding.UTF8.GetBytes(body)).GetAwaiter().GetResult())!;
}

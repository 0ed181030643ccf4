using CrumbClub.ClubServer;
using CrumbClub.Engine;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub;

/// <summary>
/// Opens the player's club: the game's own, which runs in the program, or a shared one on a host. The host's address comes
/// from the environment or the preferences, its secret from a file in the save folder.
/// </summary>
internal sealed class ClubDoor : IDisposable
{
    public const string VARIABLE = "CRUMB_CLUB_SERVER";
    public const string PREFERENCE = "club_server";
    public const string SECRET_FILE = "club.secret";

    private readonly LocalClub? m_ownClub;

    private ClubDoor(ConnectionConfig connection, LocalClub? ownClub) => (Connection, m_ownClub) = (connection, ownClub);

    public ConnectionConfig Connection { get; }

    /// <summary>Opens the club of the player whose save folder this is.</summary>
    public static ClubDoor Open(string folder, IClock clock)
    {
        var host = Environment.GetEnvironmentVariable(VARIABLE) is { Length: > 0 } variable
            ? variable
            : PlayerPreferences.GetString(PREFERENCE);
        return string.IsNullOrWhiteSpace(host) ? OpenOwn(folder, clock) : FindHost(host.Trim().TrimEnd('/'), folder);
    }

    public void Dispose() => m_ownClub?.Dispose();

    private static ClubDoor OpenOwn(string folder, IClock clock)
    {
        var club = new LocalClub(Path.Combine(folder, "club"), clock);
        return new ClubDoor(Connect(ConnectionConfig.OwnClub, LocalClub.Address, club.AppSecret, club), club);
    }

    private static ClubDoor FindHost(string address, string folder)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
            throw new PlatformException($"\"{address}\" is no address of a club. One looks like this: http://localhost:5080");
        return new ClubDoor(Connect(address, address, ReadSecret(Path.Combine(folder, SECRET_FILE), address), null), null);
    }

    /// <summary>Throws instead of falling back to the game's own club, where the player would have another account.</summary>
    private static byte[] ReadSecret(string path, string address)
    {
        try
        {
            return Convert.FromHexString(File.ReadAllText(path).Trim());
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException)
        {
            throw new PlatformException(
                $"The club at {address} lets nobody in without its secret. Copy the file {SECRET_FILE} of its host to {path}. {exception.Message}");
        }
    }

    private static ConnectionConfig Connect(string name, string address, byte[] secret, HttpMessageHandler? transport) => new()
    {
        Name = name,
        // The game's own club makes a new secret at each start, so a digest of that would not identify it.
        Club = transport is null ? null : ConnectionConfig.OwnClub,
        AppKey = ClubOptions.DefaultAppKey,
        AppSecretBytes = new ConnectionConfig.SpecialByteArray { Bytes = secret },
        ServerURL = address,
        Transport = transport,
    };
}

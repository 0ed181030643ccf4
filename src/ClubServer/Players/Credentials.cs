using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace CrumbClub.ClubServer;

/// <summary>
/// Issues logins and sessions as signed tokens: a player's number with an HMAC that only this club can compute. None is
/// stored, so the database contains no usable token.
/// </summary>
internal sealed class Credentials(byte[] key)
{
    private const string c_login = "login";
    private const string c_session = "session";

    public static byte[] NewSalt() => RandomNumberGenerator.GetBytes(16);

    /// <summary>The one lasting login that comes with every account.</summary>
    public string Login(long player, byte[] salt) => Issue(c_login, player, "0", salt);

    public string NewSession(long player, byte[] salt) =>
        Issue(c_session, player, RandomNumberGenerator.GetHexString(16, lowercase: true), salt);

    public bool IsLogin(string token, byte[] salt) => IsIssued(c_login, token, salt);

    public bool IsSession(string session, byte[] salt) => IsIssued(c_session, session, salt);

    /// <summary>The player whom the login or session claims to belong to; 0 if it is malformed.</summary>
    public static long PlayerOf(string credential) =>
        long.TryParse(credential.Split('.')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var player) ? player : 0;

    private bool IsIssued(string kind, string credential, byte[] salt)
    {
        var parts = credential.Split('.');
        return parts.Length == 3 && CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(credential),
            Encoding.UTF8.GetBytes(Issue(kind, PlayerOf(credential), parts[1], salt)));
    }

    private string Issue(string kind, long player, string nonce, byte[] salt)
    {
        var claim = string.Create(CultureInfo.InvariantCulture, $"{player}.{nonce}");
        byte[] content = [.. salt, .. Encoding.UTF8.GetBytes($"{kind} {claim}")];
        return $"{claim}.{Convert.ToHexStringLower(HMACSHA256.HashData(key, content))}";
    }
}

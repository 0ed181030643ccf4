/*
 * Looks up the current user at each call, so DunvelManager can register it with Links before
 * anyone has logged in.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Adds the player's id and a digest of the login token to support requests.</summary>
public sealed class DunvelSupportInfoProvider(UserService? userService) : ISupportInfoProvider
{
    public void AppendSupportArgs(Dictionary<string, string> argsDictionary)
    {
        if (userService?.CurrentUser is not { } user)
            return;
        argsDictionary["currentid"] = user.DunvelID.ToString(CultureInfo.InvariantCulture);
        // Without a primary login, the id goes alone.
        if (user.PrimaryAuthService is not { } primary)
            return;
        argsDictionary["type"] = primary.Type ?? "";
        // The token itself stays out: only its SHA-256 is added, as uppercase hex.
        if (!string.IsNullOrEmpty(primary.Token))
            argsDictionary["hashedid"] = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(primary.Token)));
    }
}

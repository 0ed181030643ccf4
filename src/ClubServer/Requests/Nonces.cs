using System.Security.Cryptography;
using System.Text;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>
/// Recognises signed requests that come a second time. Games never repeat a nonce, so somebody has recorded them on their
/// way.
/// </summary>
internal static class Nonces
{
    private const long c_lifetime = 30 * TimeSpan.SecondsPerDay;
    private const int c_printLength = 16;

    /// <summary>Does the work unless it has been done for this nonce, which is remembered if the work changed anything.</summary>
    public static T Once<T>(ClubDatabase database, string nonce, long now, Func<T> work)
    {
        var print = SHA256.HashData(Encoding.UTF8.GetBytes(nonce))[..c_printLength];
        if (database.Number($"SELECT count(*) FROM nonces WHERE print = {print}") > 0)
            throw new ClubException(Error.Unknown, "This request has come before.");
        var changes = database.Changes;
        var result = work();
        if (database.Changes != changes)
        {
            database.Run($"DELETE FROM nonces WHERE time < {now - c_lifetime}");
            database.Run($"INSERT INTO nonces (print, time) VALUES ({print}, {now})");
        }
        return result;
    }
}

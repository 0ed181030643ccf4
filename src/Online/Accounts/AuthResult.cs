/*
 * Reads the login object of an answer into the account, its session and optional visit data;
 * AuthService.EnterAs passes the session ID on to the current user.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>A login to an <see cref="Online.Account"/>.</summary>
public sealed record AuthResult(Account Account, string SessionId, DateTime? LastSeen, DateTime? FirstSeen, int? SessionCount)
{
    /// <summary>
    /// ToText turns a null session_id into an empty text, which makes this false.
    /// </summary>
    public bool IsAuthenticated => SessionId.Length > 0;

    public static AuthResult? Create(Dictionary<string, object?> keyValues) => ConvertedValues.ReadOrNone(() =>
    {
        var account = Account.CreateFromUser(keyValues);
        var sessionId = keyValues.ToText("session_id");
        // The account and session_id must be there, while each of the last three fields becomes
        // null when its key is missing.
        return account is null
            ? null
            : new AuthResult(
                account,
                sessionId,
                keyValues.ToDateIfPresent("last_seen"),
                keyValues.ToDateIfPresent("first_seen"),
                keyValues.ToIntIfPresent("session_count"));
    });

    public override string ToString() => StringUtils.Format(
        "[{0}: Account={1}, SessionId={2}, LastSeen={3}, FirstSeen={4}, SessionCount={5}, IsAuthenticated={6}]",
        GetType().FullName, Account, Credentials.MASK, LastSeen, FirstSeen, SessionCount, IsAuthenticated);
}

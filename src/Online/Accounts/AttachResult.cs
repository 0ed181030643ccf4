/*
 * Reads the answer to an attach request into the account and the type, ID and session of the
 * identity that was added.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>An identity that was added to an <see cref="Online.Account"/>.</summary>
public sealed record AttachResult(Account Account, string AuthType, string ServiceId, string SessionId)
{
    public static AttachResult? Create(Dictionary<string, object?> keyValues) => ConvertedValues.ReadOrNone(() =>
    {
        var account = Account.CreateFromUser(keyValues);
        // Read before the account is tested, so a missing field throws even when the account is
        // unreadable.
        var (type, id, session) =
            (keyValues.ToText("service_type"), keyValues.ToText("service_id"), keyValues.ToText("session_id"));
        return account is null ? null : new AttachResult(account, type, id, session);
    });

    public override string ToString() => StringUtils.Format(
        "[{0}: Account={1}, AuthType={2}, ServiceId={3}, SessionId={4}",
        GetType().FullName, Account, AuthType, ServiceId, Credentials.MASK);
}

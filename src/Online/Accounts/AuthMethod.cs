/*
 * Reads one element of an account's services list into a record, or gives null for a field of an
 * impossible kind.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>One way of logging in to an <see cref="Account"/>.</summary>
public sealed record AuthMethod(string Id, string AuthType, string Token, bool IsPrimaryMethod)
{
    /// <summary>
    /// A missing "primary" means false, whereas a missing id, type or token throws.
    /// </summary>
    public static AuthMethod? Create(Dictionary<string, object?> keyValues) => ConvertedValues.ReadOrNone(() => new AuthMethod(
        keyValues.ToText("id"),
        keyValues.ToText("type"),
        keyValues.ToText("token"),
        keyValues.ContainsKey("primary") && keyValues.ToBool("primary")));

    public override string ToString() => StringUtils.Format(
        "[{0}: Id={1}, AuthType={2}, Token={3}, IsPrimaryMethod={4}]",
        GetType().FullName, Id, AuthType, Credentials.MASK, IsPrimaryMethod);
}

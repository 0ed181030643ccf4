/*
 * Turns the parsed JSON of the account API into records. Create reads the account's own fields and
 * hands each element of its services list to AuthMethod.Create. CreateFromUser does the same for
 * answers that nest the account, and unreadable data is logged through Credentials.ToMaskedText.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>An account as the account API describes it.</summary>
public sealed record Account(int? Id, string Name, string Alias, bool? HasApp, List<AuthMethod> AuthMethods)
{
    /// <summary>
    /// When several methods are marked as primary the last one wins; null when none is.
    /// </summary>
    public AuthMethod? PrimaryAuthMethod => AuthMethods.FindLast(method => method.IsPrimaryMethod);

    /// <summary>
    /// A field of an impossible kind gives null, but a missing field throws through ReadOrNone to
    /// the caller.
    /// </summary>
    public static Account? Create(Dictionary<string, object?> keyValues) => ConvertedValues.ReadOrNone(() =>
    {
        var account = new Account(
            keyValues.ToInt("id"), keyValues.ToText("name"), keyValues.ToText("alias"), keyValues.ToBool("hasapp"), []);
        foreach (var element in keyValues.RequiredList("services"))
        {
            // One unreadable method discards the whole account.
            if (AuthMethod.Create(ConvertedValues.AsObject(element)) is not { } method)
            {
                LogUnread("AuthMethod instantiation fails. Data={0}", element);
                return null;
            }
            account.AuthMethods.Add(method);
        }
        return account;
    });

    public override string ToString() => StringUtils.Format(
        "[{0}: Id={1}, Name={2}, Alias={3}, HasApp={4}, AuthServices={5}]",
        GetType().FullName, Id, Name, Alias, HasApp, Helpers.ListToString(AuthMethods));

    /// <summary>The account under "user"; one that can't be read is logged.</summary>
    internal static Account? CreateFromUser(Dictionary<string, object?> keyValues)
    {
        var tree = keyValues.RequiredObject("user");
        var account = Create(tree);
        if (account is null)
            LogUnread(tree);
        return account;
    }

    internal static void LogUnread(object? data) => LogUnread("Account intantiation fails. Data={0}", data);

    private static void LogUnread(string message, object? data) =>
        Log.Error(LogID.DUNVEL, message, Credentials.ToMaskedText(data));
}

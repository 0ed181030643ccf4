using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>
/// Logins that a club has accepted once and then forgotten. Its host may put a backup back, and then the player has the
/// former number and its friends again.
/// </summary>
internal static class FormerLogins
{
    private const string c_key = "club:former logins";
    private const char c_separator = '\n';
    private const int c_most = 3;

    /// <summary>The oldest first.</summary>
    public static List<ClubLogin> To(string club) =>
        [.. (DefaultSave.Instance.GetDictionary(c_key)?.GetString(club) ?? "").Split(c_separator).Select(ClubLogin.Read).OfType<ClubLogin>()];

    public static bool Has(string club, ClubLogin login) => To(club).Exists(former => former.Token == login.Token);

    /// <summary>Adds a login. An account that the club has never accepted isn't worth it.</summary>
    public static void Add(string club, ClubLogin login)
    {
        if (login.Number == 0 || Has(club, login))
            return;
        var logins = To(club);
        logins.Add(login);
        // The first has most friends, and the last are the likeliest to be known again.
        if (logins.Count > c_most)
            logins.RemoveAt(1);
        DefaultSave.Instance.GetDictionary(c_key, createIfDoesntExist: true)!
            .SetString(club, string.Join(c_separator, logins.Select(static former => former.ToText())));
    }

    /// <summary>Moves the logins of a club that goes by another name now.</summary>
    public static void Move(string from, string to)
    {
        To(from).ForEach(login => Add(to, login));
        DefaultSave.Instance.GetDictionary(c_key)?.RemoveKey(from);
    }
}

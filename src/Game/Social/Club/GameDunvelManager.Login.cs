using CrumbClub.Core;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

// The login: with that of the saved game, with the one last used on this computer, or as a new player.
public sealed partial class GameDunvelManager
{
    private const string c_created = "ucts";

    /// <summary>
    /// Seconds after a new account was made in which logins that the club has forgotten are tried before it. Later this would
    /// only lengthen the start, and they are tried if the new one is forgotten, too.
    /// </summary>
    private const double c_formerFirst = 30 * ClubClock.Day;

    /// <summary>Preference with the last login to this club. Each club has its own, since logins are only valid in one.</summary>
    private static string LoginHere => $"login:{Club}";

    /// <summary>The same for older versions, which identify a club by its address.</summary>
    private string LoginAtAddress => $"login:{Address}";

    private string Address => m_client.ConnectionConfig!.Name;

    /// <summary>
    /// The logins last used on this computer that may be valid in this club. Those from other addresses only count for an
    /// older save, whose club may have moved.
    /// </summary>
    private IEnumerable<ClubLogin> LoginsOnThisComputer => PlayerPreferences.Keys
        .Where(key => key == LoginHere || key == LoginAtAddress
            || (!IsAlone && SavedClubs.IsOfUnknownClub() && key.StartsWith("login:http", StringComparison.Ordinal)))
        .OrderByDescending(static key => key == LoginHere)
        .Select(static key => ClubLogin.Read(PlayerPreferences.GetString(key)))
        .OfType<ClubLogin>();

    /// <summary>Seconds since the save's last account was made. A clock that was wrong then or is now doesn't make it new.</summary>
    private double AgeOfAccount =>
        Math.Abs((Stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds - DefaultSave.Instance.GetULong(c_created));

    private async Task<bool> LogToDunvel()
    {
        if (m_users.CurrentUser is { IsAuthenticated: true } current)
        {
            m_loggedUser = current;
            return true;
        }

        var saved = SavedClubs.LoginsFor(Club!, Address, formerFirst: AgeOfAccount < c_formerFirst).ToList();
        foreach (var login in saved.Concat(LoginsOnThisComputer).DistinctBy(static login => login.Token).ToList())
        {
            var refusal = await LogIn(login.ToUser());
            if (refusal == Error.LoginIncorrect)
                continue;
            if (refusal != Error.None)
                return false;
            // The login was this computer's and not the save's. An older save then has its friends from this club.
            if (!saved.Contains(login))
                SavedClubs.JoinFormer(Club!);
            SocialManager.EnterClub();
            return true;
        }
        if (await CreateUser() is not { } created || await LogIn(created) != Error.None)
            return false;
        SocialManager.EnterClub();
        return true;
    }

    private async Task<User?> CreateUser()
    {
        // The club doesn't know the account that it has just made, and would make one more with each attempt.
        if (!IsAlone && SavedClubs.LoginOf(Club!) is { Number: 0 } && AgeOfAccount < ClubClock.Day)
            return null;
        var creation = await m_users.CreateAnonymousUser();
        if (!creation.Success || m_mustLogInAnew)
        {
            Log.Info(LogID.SOCIAL, "Create user failed");
            return null;
        }

        Log.Info(LogID.SOCIAL, "Create user success");
        DefaultSave.Instance.SetULong(c_created, (ulong)(Stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);
        // At once: if the login fails, the next attempt must not make one more account.
        Keep(creation.User!, isAccepted: false);
        return creation.User;
    }

    /// <summary>Returns the error, or None when the player is logged in.</summary>
    private async Task<Error> LogIn(User user)
    {
        m_loggedUser = user;
        var primary = user.PrimaryAuthService!;
        if (AuthServiceManager.Instance.GetAuthService(primary.Type) is not { } handler)
        {
            Log.Error(LogID.SOCIAL, "AuthServiceHandler is null");
            return Error.Unknown;
        }

        if (string.IsNullOrEmpty(await handler.AuthenticateUser(false)))
        {
            Log.Info(LogID.SOCIAL, "Auth user failed");
            return Error.Unknown;
        }

        Log.Info(LogID.SOCIAL, "Auth user success");
        var login = await m_users.Login(primary.Type!, primary.Token!);
        if (!login.Success)
        {
            Log.Info(LogID.SOCIAL, "LoginUser failed {0}", login.ResponseStatus);
            return login.ResponseStatus?.ResponseErrorCode is { } code and not Error.None ? code : Error.Unknown;
        }

        Log.Info(LogID.SOCIAL, "LoginUser success");
        // Another save may have been loaded meanwhile, with a login of its own.
        if (m_mustLogInAnew)
            return Error.Unknown;
        Keep(login.User!, isAccepted: true);
        PublicUserStorageManager.Instance?.Refresh();
        return Error.None;
    }

    /// <summary>Stores the login, and the number once the club has accepted it.</summary>
    private void Keep(User user, bool isAccepted)
    {
        if (user.PrimaryAuthService is not { Type: { } type, ID: { } id, Token: { Length: > 0 } token })
            return;
        var login = new ClubLogin(type, id, token, isAccepted ? user.DunvelID : 0);
        if (FormerLogins.Has(Club!, login))
            DefaultSave.Instance.RemoveKey(c_isRenumbered);
        // Nobody finds friends in the built-in club.
        else if (!IsAlone && SavedClubs.LoginOf(Club!) is { Number: not 0 and var former } && former != login.Number)
            DefaultSave.Instance.SetBool(c_isRenumbered, true);
        SavedClubs.Keep(Club!, Address, login);

        // Stored in the preferences as well, since the save is written later or perhaps never.
        var text = (login with { Number = 0 }).ToText();
        if (text == PlayerPreferences.GetString(LoginHere) && text == PlayerPreferences.GetString(LoginAtAddress))
            return;
        PlayerPreferences.SetString(LoginHere, text);
        PlayerPreferences.SetString(LoginAtAddress, text);
        PlayerPreferences.Save();
    }
}

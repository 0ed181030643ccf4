using CrumbClub.Core;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

// How a player gets in: with the login of the saved game, with the one last used here, or as somebody new.
public sealed partial class GameDunvelManager
{
    private const string c_created = "ucts";

    /// <summary>A saved game may come from a machine with another club, whose logins mean nothing here.</summary>
    private static string LoginHere => $"login:{Club}";

    /// <summary>Where older games keep it, which tell clubs apart by their addresses.</summary>
    private string LoginAtAddress => $"login:{m_client.ConnectionConfig!.Name}";

    /// <summary>The logins last used on this computer that may open this club. Its address may have been another one.</summary>
    private static IEnumerable<ClubLogin> LoginsOnThisComputer => PlayerPreferences.Keys
        .Where(static key => key == LoginHere || (!IsAlone && key.StartsWith("login:http", StringComparison.Ordinal)))
        .OrderByDescending(static key => key == LoginHere)
        .Select(static key => ClubLogin.Read(PlayerPreferences.GetString(key)))
        .OfType<ClubLogin>();

    private async Task<bool> LogToDunvel()
    {
        if (m_users.CurrentUser is { IsAuthenticated: true } current)
        {
            m_loggedUser = current;
            return true;
        }

        var saved = SavedClubs.LoginsFor(Club!).ToList();
        foreach (var login in saved.Concat(LoginsOnThisComputer).DistinctBy(static login => login.Token).ToList())
        {
            var refusal = await LogIn(login.ToUser());
            if (refusal == Error.LoginIncorrect)
                continue;
            if (refusal != Error.None)
                return false;
            // An older save that logs in here by this computer's login has its friends from this club.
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
        var creation = await m_users.CreateAnonymousUser();
        if (!creation.Success || m_mustLogInAnew)
        {
            Log.Info(LogID.SOCIAL, "Create user failed");
            return null;
        }

        Log.Info(LogID.SOCIAL, "Create user success");
        DefaultSave.Instance.SetULong(c_created, (ulong)(Stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);
        // At once: if the login fails, the next attempt must not make one more account.
        Keep(creation.User!);
        return creation.User;
    }

    /// <summary>Answers why not, or nothing when the player is in.</summary>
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
        // Whoever took over the game meanwhile has a login of their own.
        if (m_mustLogInAnew)
            return Error.Unknown;
        Keep(login.User!);
        PublicUserStorageManager.Instance?.Refresh();
        return Error.None;
    }

    private void Keep(User user)
    {
        if (user.PrimaryAuthService is not { Type: { } type, ID: { } id, Token: { Length: > 0 } token })
            return;
        var login = new ClubLogin(type, id, token, user.DunvelID);
        SavedClubs.Keep(Club!, login);

        // The saved game is written later, and perhaps never; this is enough to get in again.
        var text = (login with { Number = 0 }).ToText();
        if (text == PlayerPreferences.GetString(LoginHere) && text == PlayerPreferences.GetString(LoginAtAddress))
            return;
        PlayerPreferences.SetString(LoginHere, text);
        PlayerPreferences.SetString(LoginAtAddress, text);
        PlayerPreferences.Save();
    }
}

using CrumbClub.Core;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

// How a player gets in: with the login of the saved game, with the one last used here, or as somebody new.
public sealed partial class GameDunvelManager
{
    private const string c_type = "DunvelAuthType";
    private const string c_id = "DunvelAuthId";
    private const string c_token = "AuthToken";
    private const string c_created = "ucts";

    private static KeyValueSave Save => DefaultSave.Instance;

    /// <summary>A saved game may come from a machine with another club, whose logins mean nothing here.</summary>
    private string LoginHere => $"login:{m_client.ConnectionConfig!.Name}";

    private async Task<bool> LogToDunvel()
    {
        if (m_users.CurrentUser is { IsAuthenticated: true } current)
        {
            m_loggedUser = current;
            return true;
        }

        var refusal = Error.None;
        if (GetSavedLogin() is { } saved)
        {
            refusal = await LogIn(saved);
            if (refusal != Error.LoginIncorrect)
                return refusal == Error.None;
        }
        if (GetLoginHere() is { } here && here.PrimaryAuthService!.Token != Save.GetString(c_token))
        {
            refusal = await LogIn(here);
            if (refusal != Error.LoginIncorrect)
                return refusal == Error.None;
        }
        return await CreateUser() is { } created && await LogIn(created) == Error.None;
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
        Save.SetULong(c_created, (ulong)(Stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);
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
        var primary = user.PrimaryAuthService!;
        if (string.IsNullOrEmpty(primary.Token))
            return;
        Save.SetString(c_id, primary.ID);
        Save.SetString(c_token, primary.Token);
        Save.SetString(c_type, primary.Type);
        Save.SetLong(LastDunvelId, user.DunvelID);

        // The saved game is written later, and perhaps never; this is enough to get in again.
        var login = JSON.Serialise(new List<object?> { primary.Type, primary.ID, primary.Token });
        if (login == PlayerPreferences.GetString(LoginHere))
            return;
        PlayerPreferences.SetString(LoginHere, login);
        PlayerPreferences.Save();
    }

    private static User? GetSavedLogin() =>
        Save.GetString(c_type) is { } type && Save.GetString(c_id) is { } id && Save.GetString(c_token) is { } token
            ? new User(type, id, token)
            : null;

    private User? GetLoginHere() =>
        JSON.Deserialise(PlayerPreferences.GetString(LoginHere)) is List<object?> and [string type, string id, string token]
            ? new User(type, id, token)
            : null;
}

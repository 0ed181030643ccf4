namespace CrumbClub.Online;

/// <summary>Accounts without a name bring their own token, so this one only says that they may log in.</summary>
public sealed class GUIDAuthHandler : AuthServiceHandler
{
    private const string c_placeholder = "0";

    public override string AuthServiceName => UserAuthService.GUID;

    public override async Task<string?> AuthenticateUser(bool presentUi)
    {
        await Task.Yield();
        return c_placeholder;
    }
}

namespace CrumbClub.Online;

/// <summary>For anonymous accounts. Their token is stored with the account, so this only returns a placeholder.</summary>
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

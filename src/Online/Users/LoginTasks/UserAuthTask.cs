/*
 * Start picks the handler and lets it authenticate while the machine keeps updating; Finish shares
 * the token before the next step starts and reads it. Without a handler or a token the step fails.
 */
namespace CrumbClub.Online;

/// <summary>Gets a token from the handler for the machine's kind of identity.</summary>
public sealed class UserAuthTask : ServerTask
{
    private string? m_token;

    public override void Start(ServerTaskMachine machine)
    {
        base.Start(machine);
        m_token = null;
        var primary = machine.Get<User>(ServerTaskMachine.USER)?.PrimaryAuthService;
        var service = machine.Get<string>(ServerTaskMachine.SERVICE);
        // With no service named, the user's main one is taken, and shared so that the login step
        // sends the same type.
        if (string.IsNullOrEmpty(service) && primary is not null)
            machine.MachineMetaData[ServerTaskMachine.SERVICE] = service = primary.Type;
        if (AuthServiceManager.Instance.GetAuthService(service) is { } handler)
            EndWith(() => Authenticate(handler, primary));
        else
            End(isSuccess: false);
    }

    public override void Finish(ServerTaskMachine machine)
    {
        base.Finish(machine);
        if (!string.IsNullOrEmpty(m_token))
            machine.MachineMetaData[ServerTaskMachine.TOKEN] = m_token;
    }

    private async Task<bool> Authenticate(AuthServiceHandler handler, UserAuthService? primary)
    {
        m_token = await handler.AuthenticateUser(presentUi: true);
        if (string.IsNullOrEmpty(m_token))
            return false;
        // The guid handler returns only "0", so the token stored with the account takes its place.
        if (primary?.Type == UserAuthService.GUID)
            m_token = primary.Token;
        return true;
    }
}

/*
 * Start checks the shared service and token, Act sends them through the subclass's DoLoginAction,
 * and Finish shares the outcome before the next step starts. An exception on the way, also one
 * from Users, ends the step as a failure.
 */
using static CrumbClub.Online.UserService;

namespace CrumbClub.Online;

/// <summary>Base of steps that send the machine's identity and token to the service and get a user back.</summary>
public abstract class UserLoginTaskBase : ServerTask
{
    private User? m_user;
    private ResponseStatus<Error>? m_status;

    internal static UserService Users => CoreObjectManager.ServiceManager?.GetService<UserService>()
        ?? throw new InvalidOperationException("Nobody keeps the player's account.");

    public override void Start(ServerTaskMachine machine)
    {
        // Clears what an earlier run left, or Finish could share an old user.
        base.Start(machine);
        (m_user, m_status) = (null, null);
        var service = machine.Get<string>(ServerTaskMachine.SERVICE);
        var token = machine.Get<string>(ServerTaskMachine.TOKEN);
        if (string.IsNullOrEmpty(service) || string.IsNullOrEmpty(token))
            End(isSuccess: false);
        else
            EndWith(() => Act(service, token));
    }

    public override void Finish(ServerTaskMachine machine)
    {
        base.Finish(machine);
        // Null after a success, which clears an older error; after a refusal,
        // UserLoginCheckTokenFailureTask reads its error code to decide whether a new token is
        // worth getting.
        machine.RelevantResponseStatus = m_status;
        if (m_user is not null)
            machine.MachineMetaData[ServerTaskMachine.USER] = m_user;
    }

    protected abstract Task<UserOpCompleted> DoLoginAction(string service, string token);

    private async Task<bool> Act(string service, string token)
    {
        var result = await DoLoginAction(service, token);
        if (result.Success)
            m_user = result.User;
        else
            m_status = result.ResponseStatus;
        return result.Success;
    }
}

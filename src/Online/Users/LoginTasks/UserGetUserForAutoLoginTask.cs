/*
 * Makes sure that a user, its main identity and its token are shared before the login step reads
 * them. A user that is already there needs no request; otherwise CreateUser asks for one and
 * Finish shares it.
 */
namespace CrumbClub.Online;

/// <summary>Takes the machine's user, or has the service make a new one.</summary>
public sealed class UserGetUserForAutoLoginTask : ServerTask
{
    private User? m_user;
    private ResponseStatus<Error>? m_status;

    public override void Start(ServerTaskMachine machine)
    {
        base.Start(machine);
        m_user = machine.Get<User>(ServerTaskMachine.USER);
        if (m_user is not null)
            End(isSuccess: true);
        else
            EndWith(CreateUser);
    }

    public override void Finish(ServerTaskMachine machine)
    {
        base.Finish(machine);
        machine.RelevantResponseStatus = m_status;
        if (m_user is null)
            return;
        // This replaces any service and token given to Begin; after a failed creation they stay as
        // they were.
        machine.MachineMetaData[ServerTaskMachine.USER] = m_user;
        machine.MachineMetaData[ServerTaskMachine.SERVICE] = m_user.PrimaryAuthService?.Type;
        machine.MachineMetaData[ServerTaskMachine.TOKEN] = m_user.PrimaryAuthService?.Token;
    }

    private async Task<bool> CreateUser()
    {
        var result = await UserLoginTaskBase.Users.CreateAnonymousUser();
        (m_user, m_status) = (result.User, result.ResponseStatus);
        return result.Success;
    }
}

namespace CrumbClub.Online;

/// <summary>Builds a machine for each way to log in. The caller starts it.</summary>
public static class UserLoginTaskMachineFactory
{
    /// <summary>Logs in to the known account or a new one, a second time if only its token had run out.</summary>
    public static ServerTaskMachine CreateAutoLogin()
    {
        var login = new UserLoginTask();
        var check = new UserLoginCheckTokenFailureTask();
        var machine = Linear(new UserGetUserForAutoLoginTask(), login);
        machine.AddLinearSuccessServerTasks(check, new UserAuthTask(), new UserLoginTask());
        login.OnFailure = check;
        return machine;
    }

    public static ServerTaskMachine CreateAutoLoginNoReAuth() => Linear(new UserGetUserForAutoLoginTask(), new UserLoginTask());

    /// <summary>Gives the current anonymous account another main identity.</summary>
    public static ServerTaskMachine CreateUpgrade() =>
        Linear(new UserIsAnonymousUserLoggedIn(), new UserAuthTask(), new UserUpgradeUserTask());

    /// <summary>Adds one more identity to the account.</summary>
    public static ServerTaskMachine CreateAttach() => Linear(new UserAuthTask(), new UserAttachServiceTask());

    public static ServerTaskMachine CreateSimpleLogin() => Linear(new UserAuthTask(), new UserLoginTask());

    /// <summary>
    /// Logs in with an identity. If it has no account, it becomes the main identity of the current anonymous account, or
    /// else of a new one.
    /// </summary>
    public static ServerTaskMachine CreateSignInWith()
    {
        var login = new UserLoginTask();
        var isAnonymous = new UserIsAnonymousUserLoggedIn();
        var create = new UserLoginCreateAuthenticatedUserTask();
        var machine = Linear(new UserAuthTask(), login);
        machine.AddLinearSuccessServerTasks(isAnonymous, new UserUpgradeUserTask());
        machine.AddLinearSuccessServerTasks(create, new UserLoginTask());
        login.OnFailure = isAnonymous;
        isAnonymous.OnFailure = create;
        return machine;
    }

    private static ServerTaskMachine Linear(params ServerTask[] tasks)
    {
        var machine = new ServerTaskMachine();
        machine.AddLinearSuccessServerTasks(tasks);
        return machine;
    }
}

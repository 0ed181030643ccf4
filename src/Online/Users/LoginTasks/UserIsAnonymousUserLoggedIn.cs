namespace CrumbClub.Online;

/// <summary>Succeeds when the player is logged in to an anonymous account.</summary>
public sealed class UserIsAnonymousUserLoggedIn : ServerTask
{
    public override void Start(ServerTaskMachine machine) =>
        End(UserLoginTaskBase.Users.CurrentUser is { IsAuthenticated: true, IsAnonymous: true });
}

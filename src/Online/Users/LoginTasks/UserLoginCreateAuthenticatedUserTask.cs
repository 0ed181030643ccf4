/*
 * Has the service make an account for the shared identity; it doesn't log in, so a login step
 * follows.
 */
using static CrumbClub.Online.UserService;

namespace CrumbClub.Online;

public sealed class UserLoginCreateAuthenticatedUserTask : UserLoginTaskBase
{
    protected override Task<UserOpCompleted> DoLoginAction(string service, string token) => Users.CreateAuthenticatedUser(service, token);
}

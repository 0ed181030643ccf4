/*
 * Logs in with the shared identity and token, which makes that account the current one.
 */
using static CrumbClub.Online.UserService;

namespace CrumbClub.Online;

public sealed class UserLoginTask : UserLoginTaskBase
{
    protected override Task<UserOpCompleted> DoLoginAction(string service, string token) => Users.Login(service, token);
}

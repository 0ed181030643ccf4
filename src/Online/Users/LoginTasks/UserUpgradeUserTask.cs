/*
 * Gives the current account the shared identity as its main one, through UserService.UpgradeUser.
 */
using static CrumbClub.Online.UserService;

namespace CrumbClub.Online;

public sealed class UserUpgradeUserTask : UserLoginTaskBase
{
    protected override Task<UserOpCompleted> DoLoginAction(string service, string token) => Users.UpgradeUser(service, token);
}

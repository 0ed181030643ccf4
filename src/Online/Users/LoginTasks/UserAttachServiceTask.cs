/*
 * Adds the shared identity to the current account through UserService.AttachService; the base
 * class does the rest.
 */
using static CrumbClub.Online.UserService;

namespace CrumbClub.Online;

public sealed class UserAttachServiceTask : UserLoginTaskBase
{
    protected override Task<UserOpCompleted> DoLoginAction(string service, string token) => Users.AttachService(service, token);
}

namespace CrumbClub.Online;

/// <summary>Handles a session that the service no longer accepts: <see cref="UserService.SessionLost"/> is raised.</summary>
internal sealed class LostSession : IErrorConsumer<Error>
{
    public Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        CoreObjectManager.ServiceManager?.GetService<UserService>()?.LoseSession();
        return Task.FromResult(ErrorResponses.Continue);
    }
}

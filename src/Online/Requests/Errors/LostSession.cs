namespace CrumbClub.Online;

/// <summary>The service no longer knows the player's session. Whoever looks after the login is told.</summary>
internal sealed class LostSession : IErrorConsumer<Error>
{
    public Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        CoreObjectManager.ServiceManager?.GetService<UserService>()?.LoseSession();
        return Task.FromResult(ErrorResponses.Continue);
    }
}

namespace CrumbClub.Online;

/// <summary>Sends requests from another thread: opening the first connection would block the caller for several frames.</summary>
internal sealed class BackgroundTransport() : DelegatingHandler(new SocketsHttpHandler())
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.Run(() => base.SendAsync(request, cancellationToken), cancellationToken);
}

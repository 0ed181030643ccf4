namespace CrumbClub.Online;

/// <summary>The network, kept away from the caller's thread: opening the first connection takes several frames.</summary>
internal sealed class BackgroundTransport() : DelegatingHandler(new SocketsHttpHandler())
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.Run(() => base.SendAsync(request, cancellationToken), cancellationToken);
}

using System.Net;

namespace CrumbClub.Online;

/// <summary>Sends requests from another thread: opening the first connection would block the caller for several frames.</summary>
internal sealed class BackgroundTransport() : DelegatingHandler(new SocketsHttpHandler { AllowAutoRedirect = false })
{
    private const int c_mostRedirects = 5;

    /// <summary>Requests contain logins and session ids, so a redirect must lead to HTTPS, or from this computer to itself.</summary>
    public static bool MayRedirect(Uri from, Uri to) =>
        to.Scheme == Uri.UriSchemeHttps || (to.IsLoopback && to.Scheme == Uri.UriSchemeHttp && from.IsLoopback);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.Run(() => SendAndFollow(request, cancellationToken), cancellationToken);

    private static Uri? TargetOf(HttpRequestMessage request, HttpResponseMessage answer)
    {
        // The other codes turn a POST into a GET, to which the service has no answer.
        var isRedirect = answer.StatusCode is HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect
            || (request.Method == HttpMethod.Get
                && answer.StatusCode is HttpStatusCode.MovedPermanently or HttpStatusCode.Found or HttpStatusCode.SeeOther);
        return isRedirect && answer.Headers.Location is { } location && Uri.TryCreate(request.RequestUri, location, out var target)
            ? target
            : null;
    }

    private async Task<HttpResponseMessage> SendAndFollow(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        for (var left = c_mostRedirects; ; left--)
        {
            var answer = await base.SendAsync(request, cancellationToken).ConfigureAwait(false);
            if (left == 0 || TargetOf(request, answer) is not { } target || !MayRedirect(request.RequestUri!, target))
                return answer;
            answer.Dispose();
            request.RequestUri = target;
        }
    }
}

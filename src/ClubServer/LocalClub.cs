using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>
/// The player's own club inside the game: an HTTP client that is given this handler reaches it without a network port. It
/// opens and answers on background threads.
/// </summary>
public sealed class LocalClub : HttpMessageHandler
{
    public const string Address = "http://club.local";

    private readonly ClubOptions m_options;
    private readonly Lock m_opening = new();
    private ClubService? m_service;
    private bool m_isClosed;

    /// <summary>Keeps its state in the folder, or only in memory without one.</summary>
    public LocalClub(string? folder, IClock clock)
    {
        m_options = new ClubOptions { Folder = folder, Clock = clock, AppSecret = AppSecret, Address = Address };
        Task.Run(() => TryOpen());
    }

    /// <summary>Known to this game alone, and new with each start.</summary>
    public byte[] AppSecret { get; } = RandomNumberGenerator.GetBytes(16);

    protected override async Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var body = request.Content is { } content
            ? await content.ReadAsByteArrayAsync(cancellationToken).ConfigureAwait(false)
            : [];
        var answer = await Task.Run(() => Answer(request, body), cancellationToken)
            .WaitAsync(cancellationToken).ConfigureAwait(false);
        return new HttpResponseMessage(HttpStatusCode.OK)
        {
            RequestMessage = request,
            Content = new ByteArrayContent(answer) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } },
        };
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            lock (m_opening)
            {
                m_isClosed = true;
                m_service?.Dispose();
            }
        }
        base.Dispose(disposing);
    }

    private async Task<byte[]> Answer(HttpRequestMessage request, byte[] body) =>
        TryOpen() is { } service
            ? await service.Answer(
                request.RequestUri!.AbsolutePath,
                name => request.Headers.TryGetValues(name, out var values) ? values.First() : null,
                body).ConfigureAwait(false)
            : ClubService.Refuse(Error.ServiceUnavailable, "The club can't open.");

    /// <summary>Opens the service if it isn't open. A failed attempt is repeated with the next request.</summary>
    private ClubService? TryOpen()
    {
        lock (m_opening)
        {
            if (m_service is not null || m_isClosed)
                return m_service;
            try
            {
                return m_service = new ClubService(m_options);
            }
            catch (Exception fault)
            {
                Log.Error(LogID.CLUB, "The club can't open: {0}", fault);
                return null;
            }
        }
    }
}

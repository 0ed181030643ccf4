using System.Net.Http.Headers;

namespace CrumbClub.Online;

/// <summary>One HTTP exchange. It never throws for a failed one; its outcome is read afterwards.</summary>
public sealed class PlatformWebRequest(HttpMessageInvoker transport, TimeProvider time, string method, string url)
{
    public const string TimeOutError = "Request timeout";

    // Far above any real answer. To read one takes up to eighty times its size in memory.
    private const int c_longestAnswer = 2 << 20;

    private readonly Dictionary<string, string> m_headers = [];
    private HttpResponseHeaders? m_answerHeaders;
    private HttpContentHeaders? m_answerContentHeaders;

    public string Method { get; } = method;

    public string URL { get; } = url;

    /// <summary>Whole seconds until an unanswered request is given up; 0 waits for ever.</summary>
    public int Timeout { get; init; }

    /// <summary>The most bytes to accept; a longer answer counts as a network error.</summary>
    public int LongestAnswer { get; init; } = c_longestAnswer;

    /// <summary>Shared with other requests. An answer that doesn't fit is a network error before it is read.</summary>
    public DownloadRoom? Room { get; init; }

    public byte[]? UploadedBytes { get; init; }

    public bool IsDone { get; private set; }

    /// <summary>No answer came, or only a part of one.</summary>
    public bool IsNetworkError { get; private set; }

    public bool IsHttpError => ResponseCode >= 400;

    public string? Error { get; private set; }

    /// <summary>The HTTP status code; 0 without an answer.</summary>
    public long ResponseCode { get; private set; }

    public byte[]? DownloadedBytes { get; private set; }

    public void SetRequestHeader(string name, string value) => m_headers[name] = value;

    public string? GetResponseHeader(string name) =>
        m_answerHeaders is not null && m_answerHeaders.TryGetValues(name, out var values)
        || m_answerContentHeaders is not null && m_answerContentHeaders.TryGetValues(name, out values)
            ? string.Join(", ", values)
            : null;

    public async Task SendAsync()
    {
        using var timeOut = Timeout > 0
            ? new CancellationTokenSource(TimeSpan.FromSeconds(Timeout), time)
            : new CancellationTokenSource();
        try
        {
            using var message = CreateMessage();
            using var answer = await transport.SendAsync(message, timeOut.Token).ConfigureAwait(false);
            ResponseCode = (long)answer.StatusCode;
            m_answerHeaders = answer.Headers;
            m_answerContentHeaders = answer.Content.Headers;
            await Read(answer.Content, timeOut.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            Fail(TimeOutError);
        }
        catch (Exception exception) when (exception
            is HttpRequestException or IOException or UriFormatException or InvalidOperationException or NotSupportedException)
        {
            Fail(exception.Message);
        }
        IsDone = true;
    }

    /// <summary>Marks a finished request as failed, because its content isn't what was asked for.</summary>
    internal void Reject(string error)
    {
        Room?.GiveBack(DownloadedBytes?.Length ?? 0);
        (Error, DownloadedBytes) = (error, null);
    }

    private async Task Read(HttpContent content, CancellationToken cancellationToken)
    {
        // Without a length, it may become as long as any.
        var longest = Math.Min(content.Headers.ContentLength ?? LongestAnswer, LongestAnswer);
        if (Room?.TryTake(longest) == false)
            throw new HttpRequestException("The files are too long together.");
        try
        {
            await content.LoadIntoBufferAsync(LongestAnswer, cancellationToken).ConfigureAwait(false);
            DownloadedBytes = await content.ReadAsByteArrayAsync(cancellationToken).ConfigureAwait(false);
        }
        finally
        {
            Room?.GiveBack(longest - (DownloadedBytes?.Length ?? 0));
        }
    }

    private void Fail(string error)
    {
        IsNetworkError = true;
        Error = error;
    }

    private HttpRequestMessage CreateMessage()
    {
        var message = new HttpRequestMessage(new HttpMethod(Method), URL);
        if (UploadedBytes is not null)
            message.Content = new ByteArrayContent(UploadedBytes);
        foreach (var (name, value) in m_headers)
        {
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }
}

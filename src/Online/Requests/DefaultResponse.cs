/*
 * Keeps an answer's body as raw bytes; ResponseHandlerRegistry falls back on it for content types
 * without a registered reader.
 */
namespace CrumbClub.Online;

/// <summary>An answer of any kind, as its bytes.</summary>
public sealed class DefaultResponse<T>(IRequestErrorHandler<T>? errorHandler) : AResponse<T>(errorHandler)
    where T : struct, Enum
{
    private byte[]? m_data;

    public override object? ResponseData => m_data;

    public override string MimeType => "application/octet-stream";

    public override void Complete() => IsComplete = true;

    protected override ResponseStatus<T>? ParseResponse()
    {
        // A missing or empty body leaves the data null.
        if (WebRequest?.DownloadedBytes is { Length: > 0 } bytes)
            m_data = bytes;
        return null;
    }
}

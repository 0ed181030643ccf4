using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Downloads files to which the service's answers refer.</summary>
public static class WWWDownloader
{
    private const string c_bundleExtension = ".bundle";
    private const int c_timeout = 120;
    private const int c_longestFile = 32 << 20;

    /// <summary>The HTTP handler for downloads.</summary>
    public static HttpMessageHandler Transport { get; set; } = new BackgroundTransport();

    /// <summary>Completes when the download has succeeded or failed. A bundle must match the CRC of its description.</summary>
    /// <param name="room">Where it has to fit in, beside other downloads.</param>
    public static async Task<DownloadResult> DownloadPayload(
        PayloadDescription payloadDescription, object context, DownloadRoom? room = null)
    {
        var url = payloadDescription.URL;
        if (string.IsNullOrEmpty(url))
        {
            Log.Warning(
                LogID.DUNVEL, "[DownloadPayload]: No URL found in payloadDescription for {0}", payloadDescription.Alias);
            return new DownloadResult(context, null);
        }

        using var invoker = new HttpMessageInvoker(Transport, disposeHandler: false);
        var request = new PlatformWebRequest(invoker, TimeProvider.System, "GET", url)
        {
            Timeout = c_timeout,
            LongestAnswer = c_longestFile,
            Room = room,
        };
        await request.SendAsync();
        if (request.IsHttpError)
            request.Reject($"The server answered {request.ResponseCode}.");
        else if (request.DownloadedBytes is { } bytes
            && url.EndsWith(c_bundleExtension, StringComparison.InvariantCultureIgnoreCase)
            && await Task.Run(() => Crc32.Of(bytes)) != payloadDescription.CRC)
            request.Reject("The download is damaged.");
        return new DownloadResult(context, request);
    }

    public readonly record struct DownloadResult(object Context, PlatformWebRequest? Request);
}

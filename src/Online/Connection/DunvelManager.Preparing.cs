using System.Security.Cryptography;
using CrumbClub.Core;

namespace CrumbClub.Online;

public sealed partial class DunvelManager
{
    /// <summary>
    /// Runs the code of a first request on another thread, so that it is loaded and compiled. Called early, it saves the
    /// main thread several frames.
    /// </summary>
    public static void Prepare() => Task.Run(async () =>
    {
        using var random = RandomNumberGenerator.Create();
        random.GetNonZeroBytes(new byte[1]);
        RequestSignature.Sign(RequestSignature.DeriveKey([]), []);
        Credentials.ToMaskedText(JSON.Deserialise("{\"a\":[1]}"));
        using var transport = new HttpMessageInvoker(new Nobody());
        var request = new PlatformWebRequest(transport, TimeProvider.System, "POST", "https://localhost/")
        {
            Timeout = 1,
            UploadedBytes = [],
        };
        request.SetRequestHeader("content-type", ResponseExtensions.JSON_TYPE);
        await request.SendAsync();
    }).Forget();

    private sealed class Nobody : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            await Task.Yield();
            return new HttpResponseMessage { Content = new ByteArrayContent([]) };
        }
    }
}

/*
 * Sends requests through real sockets to a small server on the loopback address, and one through
 * the fake service where only the size of the answer matters. The server listens on port 0, so the
 * system picks a free port, and answers from a task of its own while the test steps frames. That
 * task is awaited last, so that a failure on the server's side fails the test as well.
 */
using System.Net;
using System.Net.Sockets;

namespace CrumbClub.Online.Tests;

/// <summary>The real way to a server, on this machine.</summary>
public sealed class NetworkTests : OnlineTest
{
    /// <summary>
    /// The second answer promises 90 bytes and sends 9. The third gives no length, so closing the
    /// connection ends it, in the middle of its JSON. Both count as network errors, whereas bytes
    /// that aren't HTTP, or none at all, count as no answer in time.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n{\"utc\":5}", ResponseErrorType.NoError)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 90\r\n\r\n{\"utc\":5}", ResponseErrorType.NetworkError)]
    [InlineData("HTTP/1.1 200 OK\r\n\r\n{\"utc\":", ResponseErrorType.NetworkError)]
    [InlineData("rubbish\r\n\r\n", ResponseErrorType.Timeout)]
    [InlineData("", ResponseErrorType.Timeout)]
    public async Task WhateverAServerSendsEndsInAVerdict(string answer, ResponseErrorType type)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var serving = Task.Run(() => AnswerOnce(server, answer));
        Open();
        using var transport = new BackgroundTransport();
        var manager = new DunvelRequestManager(
            $"http://{server.LocalEndpoint}", "crumbs", Secret, new DunvelRequestErrorHandler(), transport)
        { RequestTimeout = 15 };
        var response = await Run(manager.PostAsync(new Request("/time", DunvelRequestOptions.None)));
        Assert.Equal(type, response!.Status!.ErrorType);
        await Run(serving);
    }

    /// <summary>The address that isn't safe leads nowhere: whoever follows it gets no answer at all.</summary>
    [Theory]
    [InlineData("/there", 200)]
    [InlineData("http://192.0.2.1/there", 307)]
    public async Task ARequestFollowsOnlySafeRedirects(string address, long code)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var serving = Task.Run(async () =>
        {
            // Closing the connection makes the client open another for the redirect, which the
            // second AnswerOnce then accepts.
            await AnswerOnce(server, $"HTTP/1.1 307 Moved\r\nLocation: {address}\r\nContent-Length: 0\r\nConnection: close\r\n\r\n");
            // In the 307 case nobody comes back. Waiting for a second client would keep the
            // serving task from ending.
            if (code == 200)
                await AnswerOnce(server, "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n{\"utc\":5}");
        });
        using var transport = new HttpMessageInvoker(new BackgroundTransport());
        var request = new PlatformWebRequest(transport, TimeProvider.System, "POST", $"http://{server.LocalEndpoint}/here")
        {
            Timeout = 5,
            UploadedBytes = "{\"login\":\"secret\"}"u8.ToArray(),
        };
        await Run(request.SendAsync());
        Assert.Equal(code, request.ResponseCode);
        await Run(serving);
    }

    [Fact]
    public async Task AnEndlessAnswerIsNotRead()
    {
        // Three MiB of spaces before an object are still valid JSON, so it's the size that makes
        // this fail, not the content.
        Service.Answer("/time", new string(' ', 3 << 20) + "{}");
        using var transport = new HttpMessageInvoker(Service);
        var request = new PlatformWebRequest(transport, TimeProvider.System, "GET", $"{Address}/time");
        await Run(request.SendAsync());
        Assert.True(request.IsNetworkError);
        Assert.Null(request.DownloadedBytes);
    }

    private static async Task AnswerOnce(TcpListener server, string answer)
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var request = "";
        var buffer = new byte[4096];
        // Reads until a quote and a brace, so the body sent must end in these. Answering and
        // closing with bytes unread could reset the connection and lose the answer.
        while (!request.EndsWith("\"}", StringComparison.Ordinal))
            request += System.Text.Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        await stream.WriteAsync(System.Text.Encoding.UTF8.GetBytes(answer));
    }
}

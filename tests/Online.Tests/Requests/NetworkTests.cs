using System.Net;
using System.Net.Sockets;

namespace CrumbClub.Online.Tests;

/// <summary>The real way to a server, on this machine.</summary>
public sealed class NetworkTests : OnlineTest
{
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

    private static async Task AnswerOnce(TcpListener server, string answer)
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var request = "";
        var buffer = new byte[4096];
        while (!request.EndsWith("\"}", StringComparison.Ordinal))
            request += System.Text.Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        await stream.WriteAsync(System.Text.Encoding.UTF8.GetBytes(answer));
    }
}

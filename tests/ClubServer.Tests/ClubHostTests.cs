using System.Net.Sockets;
using System.Text;
using CrumbClub.ClubHost;
using CrumbClub.Core;
using CrumbClub.Online;
using Microsoft.AspNetCore.Builder;

namespace CrumbClub.ClubServer.Tests;

public sealed class ClubHostTests : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("crumb-club-host-");

    [Fact]
    public async Task AHostAnswersEveryFaultInTheFormOfTheClub()
    {
        await using var host = Build("--rate", "2");
        await host.StartAsync();
        var address = new Uri(Assert.Single(host.Urls));
        Assert.True(address.IsLoopback);
        using var client = new HttpClient { BaseAddress = address };

        Assert.Equal(Error.Unknown, await Fault(client.GetAsync("/no/such/path")));
        Assert.Equal(Error.Unknown, await Fault(client.SendAsync(new HttpRequestMessage(HttpMethod.Post, "/time")
        {
            Content = new ByteArrayContent(new byte[300_000]),
            Headers = { ExpectContinue = true },
        })));

        // Whoever doesn't know the secret uses up no player's share.
        var strangers = await Task.WhenAll(Enumerable.Range(0, 30).Select(_ => Fault(client.GetAsync("/time"))));
        Assert.Contains(Error.ServiceUnavailable, strangers);
        var secret = Convert.FromHexString(File.ReadAllText(Path.Combine(m_folder.FullName, ClubApplication.SecretFile)));
        Assert.Equal(Error.None, await Fault(client.SendAsync(Sign(secret))));

        var flood = await Task.WhenAll(Enumerable.Range(0, 30).Select(_ => Fault(client.SendAsync(Sign(secret)))));
        Assert.Contains(Error.ServiceUnavailable, flood);
        await host.StopAsync();
    }

    [Fact]
    public async Task ABodyThatDoesNotArriveIsCut()
    {
        await using var host = Build();
        await host.StartAsync();
        using var client = new TcpClient();
        await client.ConnectAsync("127.0.0.1", new Uri(host.Urls.Single()).Port);
        await using var line = client.GetStream();
        await line.WriteAsync(Encoding.ASCII.GetBytes(
            $"POST /time HTTP/1.1\r\nHost: club\r\nContent-Length: 50000\r\n\r\n{new string('x', 40_000)}"));
        using var answer = new StreamReader(line);
        Assert.Contains("408", await answer.ReadToEndAsync().WaitAsync(TimeSpan.FromSeconds(60)));
        await host.StopAsync();
    }

    [Fact]
    public async Task AHostForgetsNoMembersForWantOfAKey()
    {
        var key = Path.Combine(m_folder.FullName, "logins.key");
        await using (Build())
            File.Delete(key);
        await using (Build())
            Assert.True(File.Exists(key));
        using (var club = ClubFolder.OpenDatabase(m_folder.FullName))
            club.Run($"INSERT INTO players (salt) VALUES ({Credentials.NewSalt()})");

        File.Delete(key);
        Assert.Contains(key, Assert.Throws<InvalidDataException>(() => Build()).Message);
        Assert.False(File.Exists(key));
    }

    [Theory]
    [InlineData("--update_address", "http://club.test/newest")]
    [InlineData("--update_address", "newest")]
    [InlineData("--oldest_game", "two")]
    public void AHostRefusesAnUpdateThatNoGameWouldOpen(string option, string value) =>
        Assert.Throws<ArgumentException>(() => Build(option, value));

    public void Dispose() => m_folder.Delete(recursive: true);

    private static async Task<Error> Fault(Task<HttpResponseMessage> asking)
    {
        using var response = await asking;
        Assert.Equal("application/json", response.Content.Headers.ContentType!.MediaType);
        return TestClub.ErrorOf((JsonObject)JSON.Deserialise(await response.Content.ReadAsByteArrayAsync())!);
    }

    private static HttpRequestMessage Sign(byte[] secret)
    {
        var message = $$"""{"nonce":"{{TestClub.Nonce}}"}""";
        var hash = RequestSignature.Sign(RequestSignature.DeriveKey(secret), Encoding.UTF8.GetBytes(message));
        return new HttpRequestMessage(HttpMethod.Post, "/time")
        {
            Content = new StringContent($$"""{"msg":{{message}},"key":"{{ClubOptions.DefaultAppKey}}","hash":"{{hash}}"}"""),
            Headers = { { RequestSignature.HEADER_NONCE, TestClub.Nonce }, { RequestSignature.HEADER_HASH, hash } },
        };
    }

    private WebApplication Build(params string[] options) =>
        ClubApplication.Build(["--port", "0", "--data", m_folder.FullName, .. options]);
}

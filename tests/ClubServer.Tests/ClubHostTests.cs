using System.Text;
using CrumbClub.ClubHost;
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class ClubHostTests
{
    [Fact]
    public async Task AHostAnswersEveryFaultInTheFormOfTheClub()
    {
        var folder = Directory.CreateTempSubdirectory("crumb-club-host-");
        await using (var host = ClubApplication.Build(["--port", "0", "--data", folder.FullName, "--rate", "2"]))
        {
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

            var secret = Convert.FromHexString(File.ReadAllText(Path.Combine(folder.FullName, ClubApplication.SecretFile)));
            Assert.Equal(Error.None, await Fault(client.SendAsync(Sign(secret))));

            var flood = await Task.WhenAll(Enumerable.Range(0, 30).Select(_ => Fault(client.SendAsync(Sign(secret)))));
            Assert.Contains(Error.ServiceUnavailable, flood);
            await host.StopAsync();
        }
        folder.Delete(recursive: true);
    }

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
}

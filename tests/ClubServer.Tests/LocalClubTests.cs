/*
 * Checks that a LocalClub can serve a game inside its own process: HttpClient gets it as its
 * message handler, so requests go to it and not to a network. Shake signs a handshake, sends it
 * and returns the decoded answer, by which both tests judge the club.
 */
using System.Text;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class LocalClubTests
{
    [Fact]
    public async Task AGameTalksToItsOwnClubWithoutAPort()
    {
        using var local = new LocalClub(null, new SystemClock());
        // The client must leave the club alone when it is disposed, since the test owns the club
        // and disposes it itself.
        using var client = new HttpClient(local, disposeHandler: false);
        Assert.Equal(LocalClub.Address, (await Shake(client, local)).Text("address"));

        // All fifty carry the same nonce, which a handshake allows.
        var answers = await Task.WhenAll(Enumerable.Range(0, 50).Select(_ => Shake(client, local)));
        Assert.All(answers, answer => Assert.Equal(Error.None, TestClub.ErrorOf(answer)));

        local.Dispose();
        Assert.Equal(Error.ServiceUnavailable, TestClub.ErrorOf(await Shake(client, local)));
    }

    [Fact]
    public async Task AFolderThatCannotBeUsedIsTriedAgain()
    {
        var folder = Directory.CreateTempSubdirectory("crumb-club-local-");
        var path = Path.Combine(folder.FullName, "club");
        // A file stands where the folder should be. Once it is gone the same LocalClub must work,
        // so a failed opening may not be remembered for good.
        File.WriteAllText(path, "in the way");
        // The block ends before the folder is deleted, so the club has been disposed by then.
        using (var local = new LocalClub(path, new SystemClock()))
        using (var client = new HttpClient(local, disposeHandler: false))
        {
            Assert.Equal(Error.ServiceUnavailable, TestClub.ErrorOf(await Shake(client, local)));
            File.Delete(path);
            Assert.Equal(Error.None, TestClub.ErrorOf(await Shake(client, local)));
        }
        folder.Delete(recursive: true);
    }

    private static async Task<JsonObject> Shake(HttpClient client, LocalClub local)
    {
        var message = $$"""{"app_version":"1.0.0","nonce":"{{TestClub.Nonce}}"}""";
        // Signed with the key derived from this club's own AppSecret, over the very text that goes
        // into the body.
        var hash = RequestSignature.Sign(RequestSignature.DeriveKey(local.AppSecret), Encoding.UTF8.GetBytes(message));
        using var request = new HttpRequestMessage(HttpMethod.Post, LocalClub.Address + "/handshake")
        {
            Content = new StringContent($$"""{"msg":{{message}},"key":"{{ClubOptions.DefaultAppKey}}","hash":"{{hash}}"}"""),
            Headers = { { RequestSignature.HEADER_NONCE, TestClub.Nonce }, { RequestSignature.HEADER_HASH, hash } },
        };
        using var answer = await client.SendAsync(request);
        return (JsonObject)JSON.Deserialise(await answer.Content.ReadAsByteArrayAsync())!;
    }
}

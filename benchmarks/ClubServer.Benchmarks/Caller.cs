using System.Security.Cryptography;
using System.Text;
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Benchmarks;

/// <summary>Speaks to a club as a game does.</summary>
internal sealed class Caller(HttpClient client, string address, byte[] secret)
{
    private readonly byte[] m_key = RequestSignature.DeriveKey(secret);

    /// <summary>The answer, or none when there was no good one.</summary>
    public async Task<JsonObject?> AskAsync(string path, JsonObject arguments)
    {
        var nonce = RandomNumberGenerator.GetHexString(64, lowercase: true);
        var message = JSON.Serialise(new JsonObject(arguments) { ["app_version"] = "1.0.0", ["nonce"] = nonce });
        var hash = RequestSignature.Sign(m_key, Encoding.UTF8.GetBytes(message));
        using var request = new HttpRequestMessage(HttpMethod.Post, address + path)
        {
            Content = new StringContent($$"""{"msg":{{message}},"key":"{{ClubOptions.DefaultAppKey}}","hash":"{{hash}}"}"""),
            Headers = { { RequestSignature.HEADER_NONCE, nonce }, { RequestSignature.HEADER_HASH, hash } },
        };
        using var response = await client.SendAsync(request);
        return JSON.Deserialise(await response.Content.ReadAsByteArrayAsync()) is JsonObject answer && !answer.ContainsKey("error")
            ? answer
            : null;
    }
}

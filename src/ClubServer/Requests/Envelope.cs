using System.Text;
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>
/// Verifies a signed request, which must match byte by byte: a fixed start, the message, and a fixed end with its signature.
/// </summary>
internal sealed class Envelope(string appKey, byte[] secret)
{
    private readonly byte[] m_key = RequestSignature.DeriveKey(secret);
    private readonly byte[] m_afterMessage = Encoding.UTF8.GetBytes(
        $",\"key\":{JSON.Serialise(appKey, disableCharacterReEncoding: true)},\"hash\":\"");

    private static ReadOnlySpan<byte> BeforeMessage => "{\"msg\":"u8;

    public bool IsSigned(byte[] body, Func<string, string?> header) => MessageOf(body, header).Length > 0;

    public JsonObject Open(byte[] body, Func<string, string?> header) =>
        MessageOf(body, header) is { Length: > 0 } message
        && JSON.Deserialise(message.ToArray()) is JsonObject arguments
        && arguments.Text("nonce") == header(RequestSignature.HEADER_NONCE)
            ? arguments
            : throw Refuse();

    /// <summary>Reads unsigned arguments. The signature of an empty message only shows that the game knows the secret.</summary>
    public JsonObject OpenBare(byte[] body, Func<string, string?> header) =>
        RequestSignature.IsSignedBy(m_key, [], header(RequestSignature.HEADER_HASH))
            ? JSON.Deserialise(body) as JsonObject ?? []
            : throw Refuse();

    /// <summary>The signed part of a request; empty if the signature is missing or wrong.</summary>
    private ReadOnlySpan<byte> MessageOf(byte[] body, Func<string, string?> header)
    {
        var signature = header(RequestSignature.HEADER_HASH) ?? "";
        byte[] end = [.. m_afterMessage, .. Encoding.ASCII.GetBytes(signature), .. "\"}"u8];
        var length = body.Length - BeforeMessage.Length - end.Length;
        if (length <= 0 || !body.AsSpan().StartsWith(BeforeMessage) || !body.AsSpan().EndsWith(end))
            return [];
        var message = body.AsSpan(BeforeMessage.Length, length);
        return RequestSignature.IsSignedBy(m_key, message, signature) ? message : [];
    }

    private static ClubException Refuse() => new(Error.Unknown, "The signature doesn't fit the request.");
}

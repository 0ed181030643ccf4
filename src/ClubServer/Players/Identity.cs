using System.Security.Cryptography;
using System.Text;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>A way to log in: what kind it is, and the token that proves it.</summary>
internal sealed record Identity(string Type, string Token)
{
    public const string Guid = "guid";

    /// <summary>The token's hash, which is stored in place of the token.</summary>
    public byte[] Print { get; } = SHA256.HashData(Encoding.UTF8.GetBytes(Token));

    public static Identity Read(JsonObject login) => new(login.Text("type"), login.TextOr("token", ""));

    /// <summary>
    /// Reads a login that consists of a token. Signatures of other services are refused, as the club can't verify them.
    /// </summary>
    public static Identity ReadPayload(JsonObject arguments, Error refusal) =>
        arguments.Object("payload").TextOr("token", "") is { Length: > 0 } token
            ? new Identity(arguments.Text("type"), token)
            : throw new ClubException(refusal, "This club can't check such a proof.");
}

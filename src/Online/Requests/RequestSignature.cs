using System.Security.Cryptography;
using System.Text;

namespace CrumbClub.Online;

/// <summary>How client and service sign what they tell each other; both derive the same key from the app's secret.</summary>
public static class RequestSignature
{
    public const string HEADER_HASH = "rhash";
    public const string HEADER_NONCE = "nonce";
    public const string SEQUENCE_ID = "sequence-id";

    /// <summary>A public constant that is XORed with the app's secret to derive the key.</summary>
    public static ReadOnlySpan<byte> ControlBytes =>
        [0x58, 0xA9, 0xBF, 0xD7, 0x19, 0x83, 0xCC, 0x0B, 0xB7, 0x20, 0xCE, 0xB7, 0xC8, 0x4F, 0x46, 0x8F];

    /// <summary>The key of the service's signatures: the mixed secret, written out in hexadecimal digits.</summary>
    public static byte[] DeriveKey(ReadOnlySpan<byte> secret) => DeriveKey(secret, ControlBytes);

    /// <inheritdoc cref="DeriveKey(ReadOnlySpan{byte})"/>
    public static byte[] DeriveKey(ReadOnlySpan<byte> secret, ReadOnlySpan<byte> constant) =>
        Encoding.ASCII.GetBytes(Convert.ToHexStringLower(Mix(secret, constant)));

    /// <summary>The signature as 40 lower-case hexadecimal digits.</summary>
    public static string Sign(byte[] key, ReadOnlySpan<byte> message) =>
        Convert.ToHexStringLower(HMACSHA1.HashData(key, message));

    /// <summary>Whether the digits are the message's signature. Compares in constant time, against timing attacks.</summary>
    public static bool IsSignedBy(byte[] key, ReadOnlySpan<byte> message, string? signature) =>
        CryptographicOperations.FixedTimeEquals(
            Encoding.ASCII.GetBytes(Sign(key, message)), Encoding.ASCII.GetBytes(signature ?? ""));

    /// <summary>Secret XOR constant. Bytes beyond the end of the constant are zero.</summary>
    internal static byte[] Mix(ReadOnlySpan<byte> secret, ReadOnlySpan<byte> constant)
    {
        var mixed = new byte[secret.Length];
        for (var i = 0; i < Math.Min(secret.Length, constant.Length); i++)
            mixed[i] = (byte)(secret[i] ^ constant[i]);
        return mixed;
    }
}

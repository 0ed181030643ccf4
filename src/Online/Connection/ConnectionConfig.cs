using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace CrumbClub.Online;

/// <summary>Which service the client talks to, and as whom.</summary>
public sealed class ConnectionConfig
{
    /// <summary>The <see cref="Club"/> of every game that uses its own built-in service.</summary>
    public const string OwnClub = "own";

    private const int c_digitsOfClub = 32;

    public string Name { get; init; } = nameof(ConnectionConfig);

    /// <summary>Identifies the club, whatever its address: a digest of its secret, unless given.</summary>
    [AllowNull]
    public string Club
    {
        get => field ??= Convert.ToHexStringLower(HMACSHA256.HashData(AppSecretBytes.Bytes, "club"u8))[..c_digitsOfClub];
        init;
    }

    public string AppKey { get; init; } = "";

    /// <summary>The key that signs every request. It must never be part of the source code.</summary>
    public SpecialByteArray AppSecretBytes { get; init; } = new();

    /// <summary>Without a slash at its end; a redirect replaces it for this run.</summary>
    public string ServerURL { get; set; } = "";

    /// <summary>The HTTP handler for requests; the network if null.</summary>
    public HttpMessageHandler? Transport { get; init; }

    public sealed class SpecialByteArray
    {
        public byte[] Bytes { get; init; } = [];
    }
}

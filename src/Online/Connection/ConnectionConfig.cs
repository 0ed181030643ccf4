using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace CrumbClub.Online;

/// <summary>Which service the client talks to, and as whom.</summary>
public sealed class ConnectionConfig
{
    /// <summary>The club of somebody who plays alone, on whatever computer.</summary>
    public const string OwnClub = "own";

    private const int c_digitsOfClub = 32;

    public string Name { get; init; } = nameof(ConnectionConfig);

    /// <summary>Tells the club from all others, under whatever address it is found: a digest of its secret, unless given.</summary>
    [AllowNull]
    public string Club
    {
        get => field ??= Convert.ToHexStringLower(HMACSHA256.HashData(AppSecretBytes.Bytes, "club"u8))[..c_digitsOfClub];
        init;
    }

    public string AppKey { get; init; } = "";

    /// <summary>Signs every request. It comes from outside, never from the sources.</summary>
    public SpecialByteArray AppSecretBytes { get; init; } = new();

    /// <summary>Without a slash at its end; a redirect replaces it for this run.</summary>
    public string ServerURL { get; set; } = "";

    /// <summary>What carries requests; the network when there is none.</summary>
    public HttpMessageHandler? Transport { get; init; }

    public sealed class SpecialByteArray
    {
        public byte[] Bytes { get; init; } = [];
    }
}

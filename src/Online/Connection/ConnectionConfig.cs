namespace CrumbClub.Online;

/// <summary>Which service the client talks to, and as whom.</summary>
public sealed class ConnectionConfig
{
    public string Name { get; init; } = nameof(ConnectionConfig);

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

namespace CrumbClub.Online;

/// <summary>The services that a game uses, in the order in which they start.</summary>
public sealed class ServiceVersionConfig
{
    /// <summary>What the library itself offers; a game names its own list.</summary>
    public static ServiceVersionConfig DefaultConfig => new()
    {
        SelectedServices =
        [
            new("User", "1.0"),
            new("Auth", "1.0"),
            new("Time", "1.0"),
            new("Leaderboard", "1.0"),
            new("Leaderboard", "1.1"),
            new("ScoreSubmission", "1.0"),
            new("Reward", "1.0"),
            new("RemoteConfig", "1.0"),
            new("PublicUserState", "1.0"),
            new("PrivateUserState", "1.0"),
            new("Device", "1.0"),
            new("Blob", "1.0"),
            new("AWSServices", "1.0"),
            new("Messaging", "1.1"),
            new("Messaging", "1.2"),
            new("Poll", "1.2"),
        ],
    };

    public ServiceVersion[] SelectedServices { get; init; } = [];

    public sealed record ServiceVersion(string Service, string Version)
    {
        public override int GetHashCode() => $"{Service}_{Version}".GetHashCode(StringComparison.Ordinal);
    }
}

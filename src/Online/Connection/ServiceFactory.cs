/*
 * Turns a service's name and version into a new, unstarted service object. The pairs are the same
 * ServiceVersion records that a ServiceVersionConfig lists, and each is mapped to a delegate, so
 * nothing is built until ConstructService asks for it. Code that shares Instance also shares its
 * registrations, which must be made before the services they concern are constructed.
 */
using static CrumbClub.Online.ServiceVersionConfig;

namespace CrumbClub.Online;

/// <summary>Makes services by name and version.</summary>
public sealed class ServiceFactory
{
    /// <summary>
    /// Keys are compared by the record's equality, which is exact on both strings: "Messaging" with
    /// "1.1" gives the V1_1 class and with "1.2" the current one, while "messaging" finds nothing.
    /// </summary>
    private readonly Dictionary<ServiceVersion, Func<OnlineService>> m_constructors = new()
    {
        [new("User", "1.0")] = static () => new UserService(),
        [new("Auth", "1.0")] = static () => new AuthService(),
        [new("Time", "1.0")] = static () => new TimeService(),
        [new("Leaderboard", "1.0")] = static () => new Deprecated.V1.LeaderboardService(),
        [new("Leaderboard", "1.1")] = static () => new LeaderboardService(),
        [new("Reward", "1.0")] = static () => new RewardService(),
        [new("RemoteConfig", "1.0")] = static () => new RemoteConfigService(),
        [new("PublicUserState", "1.0")] = static () => new PublicUserStateService(),
        [new("PublicUserStorage", "1.0")] = static () => new PublicUserStorageService(),
        [new("PrivateUserState", "1.0")] = static () => new PrivateUserStateService(),
        [new("Device", "1.0")] = static () => new DeviceService(),
        [new("Blob", "1.0")] = static () => new BlobService(),
        [new("AWSServices", "1.0")] = static () => new AWSServicesService(),
        [new("Messaging", "1.0")] = static () => new Deprecated.V1.MessagingService(),
        [new("Messaging", "1.1")] = static () => new Deprecated.V1_1.MessagingService(),
        [new("Messaging", "1.2")] = static () => new MessagingService(),
        [new("LimitedTimeEvent", "1.0")] = static () => new LimitedTimeEventService(),
        [new("Poll", "1.2")] = static () => new PollService(),
    };

    public static ServiceFactory Instance { get; } = new();

    /// <summary>A new service that has yet to be started; null for one that is not known.</summary>
    public OnlineService? ConstructService(string serviceName, string version) =>
        m_constructors.TryGetValue(new ServiceVersion(serviceName, version), out var construct) ? construct() : null;

    /// <summary>
    /// Assigning through the indexer replaces an existing entry instead of throwing, so a built-in
    /// service can be swapped; objects constructed earlier are unaffected.
    /// </summary>
    public void RegisterServiceConstructor(string service, string version, Func<OnlineService> constructor) =>
        m_constructors[new ServiceVersion(service, version)] = constructor;
}

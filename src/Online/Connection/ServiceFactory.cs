using static CrumbClub.Online.ServiceVersionConfig;

namespace CrumbClub.Online;

/// <summary>Makes services by name and version.</summary>
public sealed class ServiceFactory
{
    private readonly Dictionary<ServiceVersion, Func<OnlineService>> m_constructors = new()
    {
        [new("User", "1.0")] = static () => new UserService(),
        [new("Time", "1.0")] = static () => new TimeService(),
        [new("PublicUserStorage", "1.0")] = static () => new PublicUserStorageService(),
        [new("PublicUserState", "1.0")] = static () => new PublicUserStateService(),
        [new("Device", "1.0")] = static () => new DeviceService(),
    };

    public static ServiceFactory Instance { get; } = new();

    /// <summary>A new service that has yet to be started; null for one that is not known.</summary>
    public OnlineService? ConstructService(string serviceName, string version) =>
        m_constructors.TryGetValue(new ServiceVersion(serviceName, version), out var construct) ? construct() : null;

    public void RegisterServiceConstructor(string service, string version, Func<OnlineService> constructor) =>
        m_constructors[new ServiceVersion(service, version)] = constructor;
}

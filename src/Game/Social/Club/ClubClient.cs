using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using static CrumbClub.Online.ServiceVersionConfig;

namespace CrumbClub.Game.Social;

/// <summary>Creates the game's connection to the club, which stays when another save is loaded.</summary>
public static class ClubClient
{
    // Messaging 1.2 fetches letters; 1.1 sends them and marks them as read.
    private static readonly ServiceVersion[] s_services =
    [
        new("User", "1.0"),
        new("Time", "1.0"),
        new("RemoteConfig", "1.0"),
        new("PublicUserStorage", "1.0"),
        new("Device", "1.0"),
        new("Messaging", "1.1"),
        new("Messaging", "1.2"),
        new("LimitedTimeEvent", "1.0"),
    ];

    /// <summary>Creates the monitor of the computer's network, which only matters with a club on another machine.</summary>
    public static Func<INetworkConnectivity> CreateConnectivity { get; set; } = NetworkState.CreateConnectivity;

    /// <summary>Begins to connect, and keeps at it for as long as the game runs.</summary>
    public static SceneObject Open(ConnectionConfig config)
    {
        NetworkState.CreateConnectivity = IsOnThisMachine(config) ? static () => new AlwaysConnected() : CreateConnectivity;
        // Otherwise the state would stay unknown until the first change, and the game wouldn't wait for a network.
        if (NetworkState.CreateConnectivity().GetNetworkState() == NetworkState.Status.Offline)
            NetworkState.Instance.SetNetworkState(NetworkState.Status.Offline);
        var host = new SceneObject("Club");
        host.SetActive(false);
        host.Add<GameForceUpgradeHandler>();
        host.Add<AuthServiceManager>().AuthServiceHandlers = [host.Add<GUIDAuthHandler>()];
        var client = host.Add<DunvelManager>();
        client.ConnectionConfig = config;
        client.SetLanguageAcceptHeader(SystemLanguageHeaderMappings.GetSystemLanguage(Parameters.Language, Parameters.Locale));
        client.ServicesUsed = new ServiceVersionConfig { SelectedServices = s_services };
        host.Add<GameDunvelManager>();
        host.Add<RemoteBalancingManager>();
        host.Add<PublicUserStorageManager>();
        host.SetActive(true);
        client.GetService<DeviceService>()?.PushNotifications = new PushRegistration();
        return host;
    }

    private static bool IsOnThisMachine(ConnectionConfig config) =>
        config.Transport is not null || new Uri(config.ServerURL).IsLoopback;

    private sealed class AlwaysConnected : INetworkConnectivity
    {
        public void Start(Action<bool> connectivityChanged)
        {
        }

        public void Stop()
        {
        }

        public NetworkState.Status GetNetworkState() => NetworkState.Status.Online;
    }
}

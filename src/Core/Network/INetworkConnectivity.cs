namespace CrumbClub.Core;

/// <summary>Watches whether this device has a connection.</summary>
public interface INetworkConnectivity
{
    /// <summary>Begins to report changes. The callback may run on any thread.</summary>
    void Start(Action<bool> connectivityChanged);

    void Stop();

    NetworkState.Status GetNetworkState();
}

namespace CrumbClub.Core;

/// <summary>Watches whether this device has a connection.</summary>
public interface INetworkConnectivity
{
    /// <summary>Begins to report changes, from whatever thread notices them.</summary>
    void Start(Action<bool> connectivityChanged);

    void Stop();

    NetworkState.Status GetNetworkState();
}

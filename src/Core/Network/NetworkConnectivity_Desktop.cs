/*
 * Passes the system's network availability events to one callback between Start and Stop. The
 * event is static and holds on to this object, so each Start needs a Stop.
 */
using System.Net.NetworkInformation;

namespace CrumbClub.Core;

/// <summary>Asks the system whether any network is up.</summary>
internal sealed class NetworkConnectivity_Desktop : INetworkConnectivity
{
    private Action<bool>? m_connectivityChanged;

    public void Start(Action<bool> connectivityChanged)
    {
        // Set before subscribing, so that an early event finds the callback.
        m_connectivityChanged = connectivityChanged;
        NetworkChange.NetworkAvailabilityChanged += Report;
    }

    public void Stop() => NetworkChange.NetworkAvailabilityChanged -= Report;

    public NetworkState.Status GetNetworkState() =>
        NetworkInterface.GetIsNetworkAvailable() ? NetworkState.Status.Online : NetworkState.Status.Offline;

    private void Report(object? sender, NetworkAvailabilityEventArgs change) => m_connectivityChanged?.Invoke(change.IsAvailable);
}

/*
 * Keeps the last known status and raises NetworkStateChanged when it changes. OnWake creates the
 * monitor, takes a first reading and starts it; later reports are posted to the stage and reach
 * SetNetworkState, which drops repeats, stores the status and then calls the subscribers.
 * OnDestroy stops the monitor.
 */
namespace CrumbClub.Core;

/// <summary>Tells whether the device is online, and when that changes. Main thread only.</summary>
public sealed class NetworkState : SingletonBehaviour<NetworkState>
{
    internal static readonly int NetworkStateCategory = ConsoleLog.CreateCategory("NetworkState");

    private Status m_currentState = Status.Unknown;
    private Action<Status>? m_networkStateChanged;
    private INetworkConnectivity? m_networkConnectivity;

    public enum Status
    {
        Offline,
        Online,
        Unknown,
    }

    public static event Action<Status> NetworkStateChanged
    {
        add => Instance.m_networkStateChanged += value;
        remove
        {
            // Leaves Instance alone when there is no singleton, as a subscriber may outlive it.
            if (Exists)
                Instance.m_networkStateChanged -= value;
        }
    }

    /// <summary>Creates the connectivity monitor; the game and its tests can replace it.</summary>
    public static Func<INetworkConnectivity> CreateConnectivity { get; set; } = static () => new NetworkConnectivity_Desktop();

    /// <summary>Unknown until there is a connection or a first change.</summary>
    public static Status CurrentState => Instance.m_currentState;

    public void SetNetworkState(Status state)
    {
        if (state == m_currentState)
            return;
        Log.Info(NetworkStateCategory, "Core: Network State Changed - {0}", state);
        // Stored before the event, so a handler that reads CurrentState gets the new value.
        m_currentState = state;
        m_networkStateChanged?.Invoke(state);
    }

    protected override void OnWake()
    {
        base.OnWake();
        m_networkConnectivity = CreateConnectivity();
        // An offline reading leaves the state Unknown, so a first report of offline still raises
        // the event.
        if (m_networkConnectivity.GetNetworkState() == Status.Online)
            SetNetworkState(Status.Online);
        // Read here and captured, because the callback may run on another thread, which then only
        // has to call Post.
        var stage = Stage;
        m_networkConnectivity.Start(isOnline => stage.Post(() => OnNetworkConnectivityChanged(isOnline)));
    }

    protected override void OnDestroy()
    {
        m_networkConnectivity?.Stop();
        base.OnDestroy();
    }

    private void OnNetworkConnectivityChanged(bool isOnline) => SetNetworkState(isOnline ? Status.Online : Status.Offline);
}

namespace CrumbClub.Core.Tests;

public sealed class NetworkStateTests : StageTest
{
    private readonly Func<INetworkConnectivity> m_former = NetworkState.CreateConnectivity;
    private readonly Cable m_cable = new();

    public NetworkStateTests() => NetworkState.CreateConnectivity = () => m_cable;

    public override void Dispose()
    {
        NetworkState.CreateConnectivity = m_former;
        base.Dispose();
    }

    [Fact]
    public void ChangesArriveOnceEachOnTheMainThread()
    {
        var heard = new List<(NetworkState.Status, int)>();
        NetworkState.NetworkStateChanged += state => heard.Add((state, Environment.CurrentManagedThreadId));
        Assert.Equal(NetworkState.Status.Unknown, NetworkState.CurrentState);

        var worker = new Thread(() =>
        {
            m_cable.Report(false);
            m_cable.Report(true);
            m_cable.Report(true);
        });
        worker.Start();
        worker.Join();
        Assert.Empty(heard);
        Step();

        var here = Environment.CurrentManagedThreadId;
        Assert.Equal([(NetworkState.Status.Offline, here), (NetworkState.Status.Online, here)], heard);
    }

    [Fact]
    public void AConnectionAtTheStartIsKnownAtOnce()
    {
        m_cable.State = NetworkState.Status.Online;
        Assert.Equal(NetworkState.Status.Online, NetworkState.CurrentState);
    }

    private sealed class Cable : INetworkConnectivity
    {
        public NetworkState.Status State { get; set; } = NetworkState.Status.Offline;

        public Action<bool> Report { get; private set; } = _ => { };

        public void Start(Action<bool> connectivityChanged) => Report = connectivityChanged;

        public void Stop()
        {
        }

        public NetworkState.Status GetNetworkState() => State;
    }
}

using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Online.Tests;

/// <summary>A game of its own for each test, with a clock, a network and a service that the test holds in its hand.</summary>
public abstract class OnlineTest : IDisposable
{
    protected const string Address = "http://localhost:5080";

    protected const string Mia =
        """{"id":7,"name":"m","alias":"Mia","hasapp":true,"services":[{"type":"guid","id":"a","token":"secret","primary":true}]}""";

    private readonly string m_folder = Directory.CreateTempSubdirectory("online").FullName;
    private readonly List<Exception> m_faults = [];
    private readonly SynchronizationContext m_frames;

    protected OnlineTest()
    {
        Stage = new Stage(Clock, new Random(1)) { FaultHandler = (exception, _) => m_faults.Add(exception) };
        m_frames = SynchronizationContext.Current!;
        Clock.Advance(100);
        Stage.Step();
        DefaultSave.Restart(m_folder);
        NetworkState.Instance.SetNetworkState(NetworkState.Status.Online);
        Service.Answer("/handshake", $$$"""{"address":"{{{Address}}}"}""");
        Service.Answer("/user/login/login", $$$"""{"login":{"user":{{{Mia}}},"session_id":"s1"}}""");
        Service.Answer("/user/login/friendslist", """{"friends":[]}""");
    }

    internal FakeService Service
    {
        get
        {
            // What a test begins goes on in frames, like all the game does. xUnit would wait for more of them than there are.
            SynchronizationContext.SetSynchronizationContext(m_frames);
            return field;
        }
    } = new();

    protected ManualClock Clock { get; } = new(new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc));

    protected Stage Stage { get; }

    protected static byte[] Secret => "sixteen letters."u8.ToArray();

    public virtual void Dispose()
    {
        Stage.Dispose();
        DefaultSave.Restart(m_folder);
        Directory.Delete(m_folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(m_faults);
    }

    protected void Step(double seconds = 1.0 / 30)
    {
        Clock.Advance(seconds);
        Stage.Step();
    }

    /// <summary>Steps frames without time passing until the task has ended.</summary>
    protected async Task<T> Run<T>(Task<T> task)
    {
        Assert.True(SpinWait.SpinUntil(IsOver, TimeSpan.FromSeconds(20)), "It never ends.");
        return await task;

        bool IsOver()
        {
            Stage.Step();
            return task.IsCompleted;
        }
    }

    protected Task Run(Task task) => Run(Wrap(task));

    /// <summary>A client with these services, which knows the service but has yet to connect.</summary>
    protected DunvelManager Open(params (string Name, string Version)[] services) => Open(
        new ConnectionConfig
        {
            AppKey = "crumbs",
            AppSecretBytes = new ConnectionConfig.SpecialByteArray { Bytes = Secret },
            ServerURL = Address,
            Transport = Service,
        },
        services);

    protected static DunvelManager Open(ConnectionConfig config, params (string Name, string Version)[] services)
    {
        var host = new SceneObject("Club");
        host.SetActive(false);
        var manager = host.Add<DunvelManager>();
        manager.ConnectionConfig = config;
        manager.ServicesUsed = new ServiceVersionConfig
        {
            SelectedServices = [new("User", "1.0"), .. services.Select(service => new ServiceVersionConfig.ServiceVersion(service.Name, service.Version))],
        };
        host.SetActive(true);
        return manager;
    }

    /// <summary>The service of this kind, of a client on which Mia (7) is logged in.</summary>
    protected async Task<T> LoggedIn<T>(params (string Name, string Version)[] services)
        where T : OnlineService
    {
        var manager = Open(services);
        Assert.True((await Run(manager.GetService<UserService>()!.Login("guid", "secret"))).Success);
        _ = Service.NewPaths;
        return manager.GetService<T>()!;
    }

    private static async Task<bool> Wrap(Task task)
    {
        await task;
        return true;
    }
}

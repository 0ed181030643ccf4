using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class SingletonTests : IDisposable
{
    private readonly Stage m_stage = new(new ManualClock(DateTime.UnixEpoch), new Random(1));

    public void Dispose() => m_stage.Dispose();

    [Fact]
    public void ItIsCreatedOnceAndOutlivesTheSceneItStoodIn()
    {
        Assert.False(Manager.Exists);
        var created = Manager.Instance;
        Assert.Equal("Manager", created.Object.Name);
        Assert.Same(created, Manager.Instance);
        created.Object.DestroyNow();
        Assert.False(Manager.Exists);

        var scene = new SceneObject("Scene");
        var placed = new SceneObject("Placed", scene).Add<Manager>();
        scene.DestroyNow();
        Assert.Same(placed, Manager.Instance);
    }

    [Fact]
    public void ASecondOneIsRefusedAndTheFirstStays()
    {
        var first = Manager.Instance;
        var fault = Assert.Throws<AccessViolationException>(() => new SceneObject("Twin").Add<Manager>());
        Assert.Equal("Multiple instances of singleton (type:Manager) detected! Very strange!", fault.Message);
        m_stage.Step();
        Assert.Same(first, Manager.Instance);
    }

    [Fact]
    public void OneThatBelongsToASceneIsNeverCreatedOnDemand()
    {
        Assert.Throws<AccessViolationException>(() => Placed.Instance);
        var scene = new SceneObject("Scene");
        scene.Add<Placed>();
        Assert.True(Placed.Exists);
        scene.DestroyNow();
        Assert.False(Placed.Exists);
    }

    [Fact]
    public void APlainOneCanBeMadeAnewAfterItsEnd()
    {
        var first = Plain.Instance;
        Assert.Throws<InvalidOperationException>(() => new Plain());
        Plain.Destroy();
        Plain.Destroy();
        Assert.NotSame(first, Plain.Instance);
        Plain.Destroy();
    }

    [Fact]
    public void OneThatHasNotWokenYetIsFoundAllTheSame()
    {
        var scene = m_stage.LoadNow(new KitchenScene());
        Assert.Same(scene.Find("Early")!.Get<EarlyBird>()!.Seen, Manager.Instance);
        Assert.Equal(2, m_stage.Roots.Count);
    }

    private sealed class Manager : Singleton<Manager>;

    private sealed class Placed : SceneSingleton<Placed>;

    private sealed class Plain : SimpleSingleton<Plain>;

    [ExecutionOrder(ExecutionOrder.Min)]
    private sealed class EarlyBird : Component
    {
        public Manager? Seen { get; private set; }

        protected override void OnWake() => Seen = Manager.Instance;
    }

    private sealed class KitchenScene : SceneBuilder
    {
        protected override void Build(SceneObject root)
        {
            new SceneObject("Early", root).Add<EarlyBird>();
            new SceneObject("Placed", root).Add<Manager>();
        }
    }
}

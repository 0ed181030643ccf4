using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class SingletonTests : IDisposable
{
    private readonly Stage m_stage = new(new ManualClock(DateTime.UnixEpoch), new Random(1));

    public void Dispose() => m_stage.Dispose();

    [Fact]
    public void It_is_created_once_and_outlives_the_scene_it_stood_in()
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
    public void A_second_one_is_refused_and_the_first_stays()
    {
        var first = Manager.Instance;
        var fault = Assert.Throws<AccessViolationException>(() => new SceneObject("Twin").Add<Manager>());
        Assert.Equal("Multiple instances of singleton (type:Manager) detected! Very strange!", fault.Message);
        m_stage.Step();
        Assert.Same(first, Manager.Instance);
    }

    [Fact]
    public void One_that_belongs_to_a_scene_is_never_created_on_demand()
    {
        Assert.Throws<AccessViolationException>(() => Placed.Instance);
        var scene = new SceneObject("Scene");
        scene.Add<Placed>();
        Assert.True(Placed.Exists);
        scene.DestroyNow();
        Assert.False(Placed.Exists);
    }

    [Fact]
    public void A_plain_one_can_be_made_anew_after_its_end()
    {
        var first = Plain.Instance;
        Assert.Throws<InvalidOperationException>(() => new Plain());
        Plain.Destroy();
        Plain.Destroy();
        Assert.NotSame(first, Plain.Instance);
        Plain.Destroy();
    }

    private sealed class Manager : Singleton<Manager>;

    private sealed class Placed : SceneSingleton<Placed>;

    private sealed class Plain : SimpleSingleton<Plain>;
}

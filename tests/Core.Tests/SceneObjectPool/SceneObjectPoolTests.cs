using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class SceneObjectPoolTests : StageTest
{
    private readonly ObjectPoolManager m_pool;
    private readonly SceneObject m_list;
    private readonly Row m_template;

    public SceneObjectPoolTests()
    {
        m_list = new SceneObject("list");
        m_pool = new SceneObject("pool").Add<ObjectPoolManager>();
        m_template = new SceneObject("row").Add<Row>();
    }

    [Fact]
    public void TheCopyGivenBackLastIsFilledAgainBeforeItShows()
    {
        var first = Spawn();
        var second = Spawn();
        second.Transform.LocalScale = new Vector2(3);
        m_pool.DespawnPoolable(first);
        m_pool.DespawnPoolable(second);
        Assert.False(second.IsActiveAndEnabled);

        Assert.Same(second, Spawn());
        Assert.Equal(["spawn", "enable", "disable", "despawn", "spawn", "enable"], second.Life);
        Assert.Equal(Vector2.One, second.Transform.LocalScale);
        Assert.Same(m_list, second.Object.Parent);
        Assert.Equal(["enable"], m_template.Life.Take(1));
    }

    [Fact]
    public void ACopyGivenBackTwiceGetsOneNewOwner()
    {
        var row = Spawn();
        m_pool.DespawnPoolable(row);
        m_pool.DespawnPoolable(row);
        Assert.NotSame(Spawn(), Spawn());
    }

    [Fact]
    public void TemplatesThatWentWithTheirScreenLeaveNothingBehind()
    {
        var row = Spawn();
        m_pool.DespawnPoolable(row);
        m_template.Object.DestroyNow();
        m_pool.SpawnGeneric(new SceneObject("another"), m_list);
        Step();
        Assert.True(row.IsDestroyed);
        Assert.Equal(1, m_pool.Object.ChildCount);
    }

    [Fact]
    public void OnlyCopiesEnterAPool()
    {
        var copy = m_pool.SpawnGeneric(m_template.Object, Vector2.One, 90)!;
        m_pool.DespawnGeneric(copy);
        Assert.Same(copy, m_pool.SpawnGeneric(m_template.Object, Vector2.One, 0));

        var stranger = new SceneObject("Cat");
        m_pool.DespawnGeneric(stranger);
        copy.Name = "renamed";
        m_pool.DespawnGeneric(copy);
        Step();
        Assert.True(stranger.IsDestroyed);
        Assert.True(copy.IsDestroyed);
    }

    [Fact]
    public void DelaysRunOnTheirOwnClockAndEndWithAnEarlyReturn()
    {
        var (onGameTime, onRealTime, early) = (Spawn(), Spawn(), Spawn());
        Stage.Time.Scale = 0;
        m_pool.DespawnPoolableDelayed(onGameTime, 0.5f);
        m_pool.DespawnPoolableDelayed(onRealTime, 0.5f, independentTime: true);
        m_pool.DespawnPoolableDelayed(onRealTime, 0f, independentTime: true);
        m_pool.DespawnPoolableDelayed(early, 0.5f, independentTime: true);
        m_pool.DespawnPoolable(early);
        Assert.Same(early, Spawn());
        Step(0.3);
        Assert.True(onRealTime.IsActiveAndEnabled);
        Step(0.3);
        Assert.False(onRealTime.IsActiveAndEnabled);
        Assert.True(onGameTime.IsActiveAndEnabled);
        Assert.True(early.IsActiveAndEnabled);

        Stage.Time.Scale = 1;
        Step(0.3);
        Step(0.3);
        Assert.False(onGameTime.IsActiveAndEnabled);
        Assert.False(m_pool.Enabled);
    }

    [Fact]
    public void AScopeLivesUntilItsLastUserLeaves()
    {
        m_pool.PushScope(7);
        m_pool.PushScope(7);
        var lent = m_pool.SpawnGeneric(m_template.Object, m_list, scopeID: 7)!;
        var free = m_pool.SpawnGeneric(m_template.Object, m_list, scopeID: 7)!;
        m_pool.DespawnGeneric(free, 7);
        m_pool.PopScope(7);
        Step();
        Assert.False(free.IsDestroyed);
        m_pool.PopScope(7);
        Step();
        Assert.True(free.IsDestroyed);
        Assert.False(lent.IsDestroyed);
        Assert.Null(m_pool.SpawnGeneric(m_template.Object, m_list, scopeID: 7));

        m_template.PoolScopeID = 7;
        var view = new SceneObject("view").Add<Row>();
        view.PoolScopeID = 7;
        m_pool.DespawnPoolableDelayed(view, 5);
        Step();
        Assert.True(view.Object.IsDestroyed);
    }

    private Row Spawn() => m_pool.SpawnPoolable(m_template, m_list)!;

    private sealed class Row : Poolable
    {
        public List<string> Life { get; private set; } = [];

        protected override void OnEnable() => Life.Add("enable");

        protected override void OnDisable() => Life.Add("disable");

        protected override void OnCloned() => Life = [];

        protected override void OnSpawn() => Life.Add("spawn");

        protected override void OnDespawn() => Life.Add("despawn");
    }
}

using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

public sealed class PoolTests : IDisposable
{
    private readonly Stage m_stage = new(new ManualClock(DateTime.UnixEpoch), new Random(1));
    private readonly SceneObject m_parent = new("Pool");

    public void Dispose() => m_stage.Dispose();

    [Fact]
    public void LendsTheLongestFreeAndMakesMoreOnDemand()
    {
        var pool = new PoolingSceneObjectSystem(Template("cup"), m_parent, 2);
        var (first, second, third) = (pool.GetPoolable(), pool.GetPoolable(), pool.GetPoolable());
        Assert.Equal(3, new HashSet<PoolableObject> { first, second, third }.Count);
        Assert.All([first, second, third], cup => Assert.False(cup.Object.ActiveSelf));
        Assert.Equal(new Vector2(5, 7), third.Transform.Position);

        first.Object.SetActive(true);
        pool.ReturnToPool(second);
        pool.ReturnToPool(first);
        pool.ReturnToPool(second);
        Assert.False(first.Object.ActiveSelf);
        Assert.Same(second, pool.GetPoolable());
        Assert.Same(first, pool.GetPoolable());
        Assert.Equal(1, ((Cup)pool.GetPoolable()).Made);
    }

    [Fact]
    public void ReusesTheOldestOnceEnoughAreOut()
    {
        var pool = new PoolingSceneObjectSystem(Template("cup"), m_parent, 1);
        var (first, second) = (pool.GetPoolableReuse(2), pool.GetPoolableReuse(2));
        first.Object.SetActive(true);
        Assert.Same(first, pool.GetPoolableReuse(2));
        Assert.False(first.Object.ActiveSelf);
        Assert.Same(second, pool.GetPoolableReuse(2));
    }

    [Fact]
    public void KeepsKindsApartByTheirId()
    {
        var pool = new PoolingGenericItemSystem<Cup>(null, m_parent, 0);
        var (tea, milk, plate) = (Template("tea"), Template("milk"), new SceneObject("Plate"));
        plate.Transform.Position = new Vector2(3, 0);
        var cup = pool.GetPooledItemObjectByTemplate(tea, plate)!;
        Assert.Equal(new Vector2(3, 0), cup.Transform.Position);
        Assert.Equal(0, cup.Made);
        pool.ReturnToPool(cup);
        Assert.NotSame(cup, pool.GetPooledItemObjectByTemplate(milk, plate));
        Assert.Same(cup, pool.GetPooledItemObjectByTemplate(Template("tea"), plate));
        Assert.Null(pool.GetPooledItemObjectByTemplate(null, plate));
    }

    [Fact]
    public void ForgetsWhatComesBackAfterItsSceneHasGone()
    {
        var pool = new PoolingSceneObjectSystem(Template("cup"), m_parent, 0);
        var cup = pool.GetPoolable();
        cup.Object.SetParent(null);
        m_parent.DestroyNow();
        pool.ReturnToPool(cup);
        Assert.Null(cup.Object.Parent);
    }

    [Fact]
    public void EffectsAreFreeWhenTheySleep()
    {
        var template = new SceneObject("Crumbs", m_parent);
        template.SetActive(false);
        var pool = new PoolingParticleSystem(template.Add<ParticleSystem>(), 1);
        var (first, second) = (pool.SpawnParticleSystem(), pool.SpawnParticleSystem());
        Assert.NotSame(first, second);
        Assert.True(second.Object.ActiveInHierarchy);
        second.Object.SetActive(false);
        Assert.Same(second, pool.GetParticleSystem());
        pool.StopAllParticleSystems();
        Assert.Same(first, pool.GetParticleSystem());
    }

    private Cup Template(string id)
    {
        var template = new SceneObject(id, m_parent);
        template.Transform.Position = new Vector2(5, 7);
        var cup = template.Add<Cup>();
        cup.ID = id;
        return cup;
    }

    private sealed class Cup : ItemPoolableObject
    {
        public int Made { get; private set; }

        public override void Initialize() => Made++;

        public override void ResetReadyForReuse() => Object.SetActive(false);
    }
}

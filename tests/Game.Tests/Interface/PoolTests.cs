/*
 * Tests the pools that lend out copies of a template: a plain one, one that shares copies by ID
 * and one for particle effects. The stage runs on a manual clock, so time moves only where a test
 * advances the clock and then steps the stage. Thing and ThingPool are the smallest classes that
 * let the generic item pool be used, and Template makes what is copied.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game;

public sealed class PoolTests : IDisposable
{
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));
    private readonly Stage m_stage;
    private readonly SceneObject m_parent;

    public PoolTests()
    {
        m_stage = new Stage(m_clock, new Random(1));
        m_parent = new SceneObject("pool");
    }

    public void Dispose() => m_stage.Dispose();

    [Fact]
    public void LendsWhatItMadeInOrderAndThenMakesMore()
    {
        var pool = new PoolingSceneObjectSystem(Template("stack"), m_parent, 2);
        // Copied to an array so that it keeps the first two copies and does not grow when the pool
        // makes a third.
        var made = m_parent.Children.ToArray();
        Assert.All(made, copy => Assert.False(copy.ActiveSelf));
        Assert.Equal(made[0], pool.GetPoolable().Object);
        var second = pool.GetPoolable();
        Assert.Equal(made[1], second.Object);
        Assert.DoesNotContain(pool.GetPoolable().Object, made);

        pool.ReturnToPool(second);
        // Returned twice, the copy must still be lent only once, or two borrowers would share it.
        pool.ReturnToPool(second);
        Assert.Equal(second, pool.GetPoolable());
        Assert.NotEqual(second, pool.GetPoolable());
    }

    [Fact]
    public void TakesTheOldestAwayWhenAllAreLent()
    {
        var pool = new PoolingSceneObjectSystem(Template("number"), m_parent, 0);
        var lent = new[] { pool.GetPoolableReuse(2), pool.GetPoolableReuse(2) };
        // Switched on by hand, so that finding it off below proves that the pool resets a copy
        // when it takes it back.
        lent[0].Object.SetActive(true);
        Assert.Equal(lent[0], pool.GetPoolableReuse(2));
        Assert.False(lent[0].Object.ActiveSelf);
        // The copy just taken again counts as the newest, so the other one is now the oldest.
        Assert.Equal(lent[1], pool.GetPoolableReuse(2));
    }

    [Fact]
    public void SharesCopiesByTheirId()
    {
        var pool = new ThingPool(m_parent);
        var plate = new SceneObject("plate");
        plate.Transform.LocalPosition = new(3, 4);
        var donut = pool.GetPooledItemObjectByTemplate(Template("donut"), plate)!;
        Assert.Equal(plate.Transform.Position, donut.Transform.Position);
        // Template makes a new object on each call, so what ties a copy to its template is the ID
        // and not the instance.
        Assert.NotEqual(donut, pool.GetPooledItemObjectByTemplate(Template("donut"), plate));
        pool.ReturnToPool(donut);
        // The donut is free at this point, but a different ID must not be given it.
        Assert.NotEqual(donut, pool.GetPooledItemObjectByTemplate(Template("cake"), plate));
        Assert.Equal(donut, pool.GetPooledItemObjectByTemplate(Template("donut"), plate));
        Assert.Null(pool.GetPooledItemObjectByTemplate(null, plate));
    }

    [Fact]
    public void AnEndedEffectIsFreeAgain()
    {
        var template = new SceneObject("crumbs", m_parent).Add<ParticleSystem>();
        template.Object.SetActive(false);
        template.Effect = new ParticleEffect { Sprites = [new Sprite(Texture.White)], Burst = 3, Life = 0.1f };
        var pool = new PoolingParticleSystem(template, 1);
        var burst = pool.SpawnParticleSystem();
        // The pool was made with one effect, which is still busy, so another has to be made.
        Assert.NotEqual(burst, pool.SpawnParticleSystem());
        // Ten steps of a thirtieth of a second make a third of a second, well over the life of
        // 0.1, so the particles have died and the effect is free.
        for (var i = 0; i < 10; i++)
        {
            m_clock.Advance(1 / 30.0);
            m_stage.Step();
        }
        Assert.Equal(burst, pool.SpawnParticleSystem());
        pool.StopAllParticleSystems();
        // Stopping frees the effects at once, without a step of the stage.
        Assert.Equal(burst, pool.GetParticleSystem());
    }

    /// <summary>
    /// The template gets no parent, so the children of the pool's parent are copies only.
    /// </summary>
    private static Thing Template(string id)
    {
        var thing = new SceneObject(id).Add<Thing>();
        thing.ID = id;
        return thing;
    }

    private sealed class Thing : ItemPoolableObject
    {
        /// <summary>
        /// Being switched off is the whole reset, and the tests look for it through ActiveSelf.
        /// </summary>
        public override void ResetReadyForReuse() => Object.SetActive(false);
    }

    private sealed class ThingPool(SceneObject parent) : PoolingGenericItemSystem<Thing>(null, parent, 0);
}

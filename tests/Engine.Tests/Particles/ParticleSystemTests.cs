using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class ParticleSystemTests : StageFixture
{
    private static readonly Sprite s_crumb = new(Texture.White);

    [Fact]
    public void ABurstFliesEndsAndFallsAsleep()
    {
        var crumbs = Burst(new ParticleEffect { Sprites = [s_crumb], Burst = 12, Life = (0.25f, 0.5f), Speed = 100 });
        var ended = 0;
        crumbs.Ended += () => ended++;
        Step(2);
        Assert.Equal(12, crumbs.Count);
        Step(20);
        Assert.Equal((0, 1, false), (crumbs.Count, ended, crumbs.Object.ActiveSelf));

        crumbs.Object.SetActive(true);
        Step(2);
        Assert.Equal(12, crumbs.Count);
    }

    [Fact]
    public void AStreamGoesOnUntilItIsStopped()
    {
        var hearts = Burst(new ParticleEffect
        {
            Sprites = [s_crumb],
            Rate = 32,
            Duration = 1,
            Loops = true,
            Life = 0.5f
        });
        Step(100);
        Assert.InRange(hearts.Count, 15, 17);
        hearts.Stop();
        Step(10);
        Assert.InRange(hearts.Count, 4, 7);
        Step(10);
        Assert.False(hearts.Object.ActiveSelf);
    }

    [Fact]
    public void ColourGivenAfterTheStartStillCounts()
    {
        var crumbs = Burst(new ParticleEffect { Sprites = [s_crumb], Burst = 1, Speed = 0 });
        crumbs.StartColour = new Colour(1, 0, 0);
        Step(2);
        var list = new DrawList();
        crumbs.Draw(list, Colour.White, null);
        Assert.Equal(new Colour32(255, 0, 0), list.Vertices[0].Colour);
    }

    [Fact]
    public void SixHundredAreOneDrawAndAllocateNothing()
    {
        var confetti = Burst(new ParticleEffect
        {
            Sprites = [s_crumb],
            Burst = 600,
            Life = 60,
            Speed = (10, 400),
            Gravity = new Vector2(0, -300),
            Spin = (-90, 90)
        });
        var list = new DrawList();
        Step(5);
        confetti.Draw(list, Colour.White, null);
        Assert.Equal((1, 2400), (list.CommandCount, list.VertexCount));
        list.Clear();

        Assert.Equal(0, Allocation.Of(() =>
        {
            for (var i = 0; i < 20; i++)
            {
                Step();
                confetti.Draw(list, Colour.White, null);
                list.Clear();
            }
        }));
    }

    private static ParticleSystem Burst(ParticleEffect effect)
    {
        var system = new SceneObject("burst").Add<ParticleSystem>();
        system.Effect = effect;
        return system;
    }
}

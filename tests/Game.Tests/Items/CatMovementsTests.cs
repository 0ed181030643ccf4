using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game;

public sealed class CatMovementsTests : IDisposable
{
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ARivalGoesOnEatingWhileItCries()
    {
        var animator = new SceneObject("rival").Add<Animator>();
        animator.Graph = CatMovements.CreateGraph();
        Assert.Equal(CatClips.Eat, After("Eat", 0.1));
        Assert.Equal(CatClips.Idle, After(null, 0.7));
        animator.SetBool("Crying", true);
        Assert.Equal(CatClips.Crying, After(null, 0.1));
        Assert.Equal(CatClips.CryingEat, After("Eat", 0.1));
        Assert.Equal(CatClips.Crying, After(null, 0.4));
        animator.SetBool("Crying", false);
        Assert.Equal(CatClips.Idle, After(null, 0.1));
        Assert.Equal(CatClips.Cheer, After("Cheer", 0.1));

        string After(string? trigger, double seconds)
        {
            if (trigger is not null)
                animator.SetTrigger(trigger);
            m_game.Play(seconds);
            return animator.State;
        }
    }

    [Fact]
    public void AHiredCatBreathesOnAfterItsCheer()
    {
        var cat = new SceneObject("fan");
        cat.SetActive(false);
        var player = cat.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        var animator = cat.Add<CatFanAnimator>();
        animator.Animation = player;
        cat.SetActive(true);
        animator.Celebrate();
        m_game.Play(0.5);
        Assert.True(player.IsPlaying(CatClips.Cheer2));
        m_game.Play(6);
        Assert.True(player.IsPlaying(CatClips.Idle));
    }
}

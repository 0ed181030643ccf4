using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Progression;

/// <summary>Creates the cats of the world; their style and clothes are set later.</summary>
internal static class CatBuilder
{
    private const float c_cushionScale = 1.05f;
    private const float c_cushionRise = 0.25f;
    private const float c_headTop = 5;

    /// <summary>The player's cat, or a rival that eats against it, on its cushion.</summary>
    public static CatVisualSetup AddBigCat<TAnimator>(SceneObject seat, bool isOpponent) where TAnimator : CatAnimator, new()
    {
        var cushion = Scenery.New("Cushion", seat);
        cushion.Transform.LocalScale = new Vector2(c_cushionScale);
        cushion.Transform.LocalPosition = new Vector2(0, c_cushionRise);
        var sprite = cushion.Add<SpriteRenderer>();
        sprite.Sprite = seat.Stage.Art.Get("world/cushion");
        sprite.SortingOrder = -10;

        var cat = CreateBigCat<TAnimator>(seat);
        cat.Object.Add<MainCatItems>().IsOpponentCat = isOpponent;
        cat.Object.SetActive(true);
        return cat;
    }

    /// <summary>An inactive big cat without style or clothes.</summary>
    public static CatVisualSetup CreateBigCat<TAnimator>(SceneObject seat) where TAnimator : CatAnimator, new()
    {
        var cat = new SceneObject("Cat", seat);
        cat.SetActive(false);
        var setup = cat.Add<CatVisualSetup>();
        cat.Add<CatDrawing>();
        var animator = cat.Add<Animator>();
        animator.Graph = CatMovements.CreateGraph();
        cat.Add<TAnimator>().Animator = animator;
        return setup;
    }

    /// <summary>The inactive template from which the pool copies hired cats.</summary>
    public static CatVisualSetup CreateFanTemplate(SceneObject parent)
    {
        var cat = Scenery.New("Fan", parent);
        cat.SetActive(false);
        var setup = cat.Add<CatVisualSetup>();
        cat.Add<CatDrawing>();
        cat.Add<CatItems>();
        var player = cat.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        cat.Add<CatFanAnimator>().Animation = player;
        var hearts = cat.Add<FanHeartVFX>();
        hearts.CatVisualSetup = setup;
        hearts.ParticleSystem = Sprays.AddLasting(cat, "Hearts", Sprays.Hearts(parent.Stage.Art), order: 20);
        hearts.ParticleSystem.Transform.LocalPosition = new Vector2(0, c_headTop);
        return setup;
    }
}

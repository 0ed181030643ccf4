using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>Builds the timelines of fights and of the coronation, and the rival, which is inactive until a fight.</summary>
internal static class FightScenes
{
    private const float c_wayInSeconds = 0.6f;
    private const float c_wayOutSeconds = 0.5f;

    public static GameplayTimelineManager Build(SceneObject root, GameVisualsManager visuals, SceneObject seat, ThemeVisualsManager theme)
    {
        var rival = Scenery.New("Rival", root);
        rival.SetActive(false);
        var rivalSeat = Scenery.New("Seat", rival);
        visuals.OpponentCat = CatBuilder.AddBigCat<CatOpponentAnimator>(rivalSeat, isOpponent: true);
        var plate = Scenery.New("Plate", rival);
        var crumbs = plate.Add<FoodCrumbParticlesManager>();
        crumbs.IsOpponent = true;
        crumbs.ThemeVisualsManager = theme;
        crumbs.ParticleSystem = Sprays.Add(plate, "Crumbs", Sprays.Crumbs(root.Stage.Art));

        var opponent = rival.Add<OpponentCat>();
        opponent.FoodItemLocator = plate;
        opponent.ThemeVisualsManager = theme;
        opponent.CatAnimator = visuals.OpponentCat.Get<CatOpponentAnimator>()!;
        opponent.CrumbParticleManager = crumbs;
        opponent.CryingLoop = "cat/crying";

        var stage = new FightStage(seat, theme.ItemLocator, rival, rivalSeat, plate);
        var scenes = Scenery.New("Timelines", root);
        scenes.SetActive(false);
        var manager = scenes.Add<GameplayTimelineManager>();
        manager.BossIntro = New("Intro", scenes)
            .At(0, stage.WakeRival)
            .At(0, () => Cry(false))
            .During(0, c_wayInSeconds, stage.MakeRoom, Easing.OutBack)
            .During(0.1f, 0.1f + c_wayInSeconds, stage.BringRival, Easing.InOutSine);
        manager.BossVictory = Leave(New("Victory", scenes), stage, 1.2f)
            .At(0.05f, () => opponent.CatAnimator.SetCryingAnimation(true));
        manager.BossDefeat = Leave(New("Defeat", scenes), stage, 1.25f)
            .At(0, () => Cry(true))
            .At(1.25f, () => Cry(false));
        // The coronation may interrupt the timeline of a defeat, so it resets the stage first.
        manager.BossPrestige = AddCrowning(scenes)
            .At(0, stage.Clear)
            .At(0, () => Cry(false));
        scenes.SetActive(true);
        return manager;

        void Cry(bool cries) => visuals.MainCat.Get<CatAnimator>()!.SetCryingAnimation(cries);
    }

    private static Timeline New(string name, SceneObject parent)
    {
        var holder = Scenery.New(name, parent);
        holder.SetActive(false);
        return holder.Add<Timeline>();
    }

    private static Timeline Leave(Timeline timeline, FightStage stage, float start) => timeline
        .During(start, start + c_wayOutSeconds, way => stage.BringRival(1 - way), Easing.InOutSine)
        .During(start + 0.1f, start + c_wayOutSeconds, way => stage.MakeRoom(1 - way), Easing.OutBack)
        .At(start + c_wayOutSeconds, stage.SendRivalHome);

    /// <summary>A crown sinks onto the cat in golden light.</summary>
    private static Timeline AddCrowning(SceneObject scenes)
    {
        var timeline = New("Crowning", scenes);
        var art = scenes.Stage.Art;
        var rays = Add("Rays", art.Get("fx/rays"), 70);
        rays.Colour = Colour.Html("#FFE77A");
        rays.Transform.LocalPosition = Places.At(540, 820);
        var crown = Add("Crown", art.Get("ui/tab_icon_prestige", detail: 3), 75);
        var flash = Scenery.New("Flash", timeline.Object).Add<ColourFill>();
        flash.SortingOrder = 90;
        flash.Area = Rect.FromCorners(Places.At(0, Canvas.Height * 1.5f), Places.At(Canvas.Width, -Canvas.Height / 2));

        var sprite = crown.Sprite!;
        var fullSize = 6 / (sprite.Size.X * Places.UnitsPerPixel);
        timeline
            .During(0, 1.1f, way => crown.Transform.LocalPosition = Places.At(540, float.Lerp(-300, 720, way)), Easing.OutBounce)
            .During(0, 0.4f, way => crown.Transform.LocalScale = new Vector2(fullSize * way))
            .During(0, 2, way => rays.Transform.LocalRotation = way * 50, Easing.Linear)
            .During(0, 0.8f, way => rays.Transform.LocalScale = new Vector2(3.4f * way), Easing.OutBack)
            .During(1.1f, 1.7f, way => flash.Colour = Colour.White.WithAlpha(way is > 0 and < 1 ? 0.9f * (1 - way) : 0), Easing.Linear)
            .During(1.6f, 2, way => crown.Colour = Colour.White.WithAlpha(1 - way), Easing.Linear)
            .At(2, () => timeline.Object.SetActive(false));
        return timeline;

        SpriteRenderer Add(string name, Sprite picture, int order)
        {
            var part = Scenery.New(name, timeline.Object).Add<SpriteRenderer>();
            part.Sprite = picture;
            part.SortingOrder = order;
            return part;
        }
    }
}

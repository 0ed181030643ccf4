/*
 * Builds the object tree of the game world and wires its components together. Build makes the
 * camera and the theme first, as the cats, the fight and the sprays are given the theme. The seats
 * are created from the generator definitions and handed to GameVisualsManager, which later puts
 * cats on them. AddSprays attaches crumbs and bites to the plate that AddTheme made, and places
 * the other effects on the canvas.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The world that the player watches: cats, food, coins, town and sky.</summary>
public sealed class GameVisualsScene : SceneBuilder
{
    /// <summary>
    /// Half the canvas height, converted from canvas pixels to world units.
    /// </summary>
    private const float c_cameraSize = Canvas.Height / 2 * Places.UnitsPerPixel;

    /// <summary>How large the hired cats of each row are, as far ones look smaller.</summary>
    private static readonly float[] s_fanScales = [0.46f, 0.43f, 0.4f, 0.39f];

    protected override void Build(SceneObject root)
    {
        var camera = Scenery.New("Camera", root);
        camera.Add<SceneCamera>().Size = c_cameraSize;
        camera.Add<GameCamera>().Camera = camera.Get<SceneCamera>();

        var theme = AddTheme(root);
        var visuals = Scenery.New("Cats", root).Add<GameVisualsManager>();
        visuals.ThemeVisualsManager = theme;
        visuals.FanTemplate = CatBuilder.CreateFanTemplate(visuals.Object);
        AddSeats(visuals);

        visuals.Object.Add<FanCheers>();

        var seat = Scenery.New("MainSeat", root);
        visuals.MainCat = CatBuilder.AddBigCat<CatAnimator>(seat, isOpponent: false);
        FightScenes.Build(root, visuals, seat, theme);
        CoinTable.Build(root);
        AddSprays(root, theme);
        PlayArea.Build(root, seat);
        Callouts.Build(root);
    }

    private static void AddSprays(SceneObject root, ThemeVisualsManager theme)
    {
        var art = root.Stage.Art;
        var plate = theme.ItemLocator;
        var crumbs = plate.Add<FoodCrumbParticlesManager>();
        crumbs.ThemeVisualsManager = theme;
        // Has to be assigned before the component's OnStart, which builds its pool from it.
        crumbs.ParticleSystem = Sprays.Add(plate, "Crumbs", Sprays.Crumbs(art));
        var bites = plate.Add<ProgressionTapParticles>();
        bites.ParticleSystem = Sprays.Add(plate, "Bite", Sprays.Bite(art));
        crumbs.ParticleSystem.Transform.LocalPosition = bites.ParticleSystem.Transform.LocalPosition = new Vector2(0, 1.6f);

        var sprays = Scenery.New("Sprays", root);
        sprays.Add<PartyTimeParticles>().ParticleSystem = Sprays.AddLasting(sprays, "Party", Sprays.Party(art), order: 80);
        sprays.Add<PowerPawsParticles>().ParticleSystem = Sprays.AddLasting(sprays, "PowerPaws", Sprays.PowerPaws(art), order: -5);
        var win = Sprays.Add(sprays, "Win", Sprays.Celebration(art), order: 85);
        sprays.Add<CelebrationParticleManager>().CompetitionWinningParticle = win;
        // Find relies on the names given to AddLasting above; a changed name there has to change
        // here too.
        sprays.Find("Party")!.Transform.LocalPosition = Places.At(540, -40);
        sprays.Find("PowerPaws")!.Transform.LocalPosition = Places.At(540, 1100);
        win.Transform.LocalPosition = Places.At(540, 1200);

        var dust = Sprays.Add(sprays, "Dust", Sprays.Dust(art), order: -120);
        dust.Transform.LocalPosition = Places.At(540, 900);
        // Dust gets no component to trigger it, unlike the sprays above, so it is activated right
        // away.
        dust.Object.SetActive(true);
    }

    private static ThemeVisualsManager AddTheme(SceneObject root)
    {
        var theme = Scenery.New("Theme", root).Add<ThemeVisualsManager>();
        var sky = Scenery.New("SkyTint", theme.Object);
        sky.Add<Distance>().Share = 1;
        theme.Sky = sky.Add<ColourFill>();
        theme.Sky.SortingLayer = "Backdrop";
        theme.Sky.SortingOrder = -100;
        // Two opposite corners of the canvas, so that the tint covers its whole area.
        theme.Sky.Area = Rect.FromCorners(Places.At(0, Canvas.Height), Places.At(Canvas.Width, 0));

        theme.ItemLocator = Scenery.New("Plate", root);
        return theme;
    }

    private static void AddSeats(GameVisualsManager visuals)
    {
        foreach (var definition in App.DefinitionManager.GetIdleGeneratorDefinitions())
        {
            var (place, row) = Places.Seat(definition.Index);
            var seat = Scenery.New($"Seat{definition.Index}", visuals.Object).Add<CatLocator>();
            seat.Transform.LocalPosition = place;
            // Rows past the end of the table keep the last scale, so row 5 also gets 0.39.
            seat.Transform.LocalScale = new Vector2(s_fanScales[Math.Min(row, s_fanScales.Length - 1)]);
            seat.RowIndex = row;
            // GameVisualsManager uses Definition.Index as position in this list, so the
            // definitions have to come in index order, starting at 0.
            visuals.CatLocators.Add(seat);
        }
    }
}

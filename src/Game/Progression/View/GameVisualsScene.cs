using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The world that the player watches: cats, food, coins, town and sky.</summary>
public sealed class GameVisualsScene : SceneBuilder
{
    private const float CameraSize = Canvas.Height / 2 * Places.UnitsPerPixel;

    /// <summary>How large the hired cats of each row are, as far ones look smaller.</summary>
    private static readonly float[] s_fanScales = [0.46f, 0.43f, 0.4f, 0.39f];

    protected override void Build(SceneObject root)
    {
        var camera = Scenery.New("Camera", root);
        camera.Add<SceneCamera>().Size = CameraSize;
        camera.Add<GameCamera>().Camera = camera.Get<SceneCamera>();

        var theme = AddTheme(root);
        var visuals = Scenery.New("Cats", root).Add<GameVisualsManager>();
        visuals.ThemeVisualsManager = theme;
        visuals.FanTemplate = CatBuilder.CreateFanTemplate(visuals.Object);
        AddSeats(visuals);

        var seat = Scenery.New("MainSeat", root);
        seat.Transform.LocalPosition = Places.At(540, 1364);
        seat.Transform.LocalScale = new Vector2(0.955f);
        visuals.MainCat = CatBuilder.AddBigCat<CatAnimator>(seat, isOpponent: false);
    }

    private static ThemeVisualsManager AddTheme(SceneObject root)
    {
        var theme = Scenery.New("Theme", root).Add<ThemeVisualsManager>();
        var sky = Scenery.New("SkyTint", theme.Object);
        sky.Add<Distance>().Share = 1;
        theme.Sky = sky.Add<ColourFill>();
        theme.Sky.SortingLayer = "Backdrop";
        theme.Sky.SortingOrder = -100;
        theme.Sky.Area = Rect.FromCorners(Places.At(0, Canvas.Height), Places.At(Canvas.Width, 0));

        theme.ItemLocator = Scenery.New("Plate", root);
        theme.ItemLocator.Transform.LocalPosition = Places.At(540, 1488);
        theme.ItemLocator.Transform.LocalScale = new Vector2(0.8f);
        return theme;
    }

    private static void AddSeats(GameVisualsManager visuals)
    {
        foreach (var definition in App.DefinitionManager.GetIdleGeneratorDefinitions())
        {
            var (place, row) = Places.Seat(definition.Index);
            var seat = Scenery.New($"Seat{definition.Index}", visuals.Object).Add<CatLocator>();
            seat.Transform.LocalPosition = place;
            seat.Transform.LocalScale = new Vector2(s_fanScales[Math.Min(row, s_fanScales.Length - 1)]);
            seat.RowIndex = row;
            visuals.CatLocators.Add(seat);
        }
    }
}

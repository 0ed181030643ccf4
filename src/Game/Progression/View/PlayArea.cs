using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>Builds the canvas between the world and the screens: the area to press, the table's sides, and the numbers.</summary>
internal static class PlayArea
{
    private const string c_layer = "Default";
    private const float c_headHeight = 4.64f;
    private const float c_sweptWidth = 310;
    private const int c_sweptSize = 60;
    private const float c_sweptSeconds = 1.6f;

    public static void Build(SceneObject root, SceneObject seat)
    {
        var canvas = Kit.Canvas(root);
        canvas.Get<Canvas>()!.SortingLayer = c_layer;
        var area = Kit.Fill(canvas, "PlayArea");
        area.Add<HitArea>();
        area.Add<ClickerInput>();
        AddSides(canvas);
        AddNumbers(canvas, seat);
    }

    private static void AddSides(SceneObject canvas)
    {
        var sides = Kit.Fill(canvas, "TableSides");
        sides.SetActive(false);
        var manager = sides.Add<CoinStackUIManager>();
        for (var side = 0; side < 2; side++)
        {
            var button = Kit.PictureButton(sides, 0, 0, 290, 270, $"Side{side}");
            button.ButtonStyles = [new ButtonStyle()];
            var ui = button.Object.Add<CoinStackUI>();
            ui.CoinstackButton = button;
            ui.ClaimSFX = "rewards/coin-sweep";
            ui.SweptText = Kit.FloatingText(sides, c_sweptWidth, TextLook.White(c_sweptSize, KitColours.OnWorld));
            ui.SweptText.Duration = c_sweptSeconds;
            manager.CoinStackUIs.Add(ui);
            if (side == 0)
                Kit.Teach(button, "CoinStack0");
        }
        sides.SetActive(true);
    }

    private static void AddNumbers(SceneObject canvas, SceneObject seat)
    {
        var numbers = Kit.Fill(canvas, "Numbers");
        numbers.SetActive(false);
        var manager = numbers.Add<ProgressionNumberUIManager>();
        manager.NumberSpawnLocator = Kit.Area(numbers, 540, 900, 0, 0, "Above the cat");
        var anchor = manager.NumberSpawnLocator.Add<WorldAnchor>();
        (anchor.Thing, anchor.Height) = (seat, c_headHeight);

        var template = Kit.Area(numbers, 540, 900, 0, 0, "Number");
        template.SetActive(false);
        template.Add<CanvasGroup>().BlocksRaycasts = false;
        var number = template.Add<ProgressionNumberUI>();
        number.NumberText = Kit.Label(template, -400, -60, 800, 120, new TextLook(58, Colour.White, KitColours.OnBar));
        number.NumberText.FontData = number.NumberText.FontData with { BestFit = false };
        number.NumberText.Rect.AnchorMin = number.NumberText.Rect.AnchorMax = new Vector2(0.5f);
        manager.NumberTemplate = number;
        numbers.SetActive(true);
    }
}

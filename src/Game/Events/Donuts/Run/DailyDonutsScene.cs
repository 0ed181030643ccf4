using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

public sealed class DailyDonutsScene : SceneBuilder
{
    private static readonly Colour s_amount = Colour.Html("#8A3A12");
    private static readonly Colour s_skyAbove = Colour.Html("#A98BEB");
    private static readonly Colour s_skyBelow = Colour.Html("#F3C3E6");

    protected override void Build(SceneObject root)
    {
        var hud = Kit.Canvas(root, CanvasOrder.Hud + 1);
        AddStrip(hud);
        AddCounter(hud);

        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<DailyDonutsScreen>(SceneName.DailyDonuts, hud, canvas);
        screen.Stop = Kit.Button(hud, 400, 1778, 280, 108, "DailyDonutExit");
        screen.DailyDonutsExitConfirmationPopup = AddQuestion(canvas);
        screen.DailyDonutsEndPopup = AddEnd(canvas, screen);
    }

    private static void AddStrip(SceneObject hud)
    {
        var strip = Kit.Piece(hud, 24, 124, 1032, 196, "run_strip").Object;
        var food = GameScene.AddFoodBar(strip, 150, 24, 846, 70, 42);
        strip.Add<DonutBar>().FoodBar = food;
        var clock = strip.Add<DonutClock>();
        clock.Bar = Kit.ProgressBar(strip, 150, 108, 846, 62, "progress_fill_green");
        clock.Text = Kit.Label(clock.Bar.Object.Parent!, 0, 0, 846, 62, TextLook.White(42, KitColours.OnBar));
        GameScene.AddFoodDisc(strip, 72, 98);
    }

    private static void AddCounter(SceneObject hud)
    {
        Kit.Glow(hud, 315, 312, 450, 200);
        var plate = Kit.Piece(hud, 375, 348, 330, 128, "food_strip").Object;
        var counter = plate.Add<DailyDonutCounterUI>();
        counter.Particles = Sprays.Add(plate, "Stars", Sprays.StarsAround(hud.Stage.Art, new Vector2(380, 150)));
        counter.Particles.Rect.PlaceFromTop(165, 60, 0, 0);
        counter.CounterText = Kit.Label(plate, 16, 6, 298, 108, TextLook.Bold(82) with { Colour = s_amount });
    }

    private static DailyDonutsExitConfirmationPopup AddQuestion(SceneObject canvas)
    {
        var (popup, panel) = NestedPopup.CreateOnPanel<DailyDonutsExitConfirmationPopup>(canvas, 100, 480, 880, 870, "DailyDonutExitHeader");
        Kit.Glow(panel, 190, 60, 500, 500, Colour.Html("#CDB9F7"));
        AddFood(panel, 96, 130, "donut");
        AddFood(panel, 50, 310, "lemon_donut");
        AddFood(panel, 640, 120, "choc_donut");
        AddFood(panel, 672, 304, "matcha_donut");
        popup.Cat = ScreenCats.Seat(panel, 440, 500, 400 * ScreenCats.WidthOfHeight);
        popup.PopupRewardText = Kit.CentredLine(panel, 440, 588, 800, TextLook.Bold(44));
        Kit.CentredLine(panel, 440, 644, 800, TextLook.Reading(32).Soft, "DailyDonutExitConfirmationDesc");
        popup.ConfirmationButton = Kit.Button(panel, 210, 684, 460, 132, "DailyDonutExitButton");
        return popup;
    }

    private static DailyDonutsEndPopup AddEnd(SceneObject canvas, DailyDonutsScreen screen)
    {
        var (popup, panel) = NestedPopup.CreateOnPanel<DailyDonutsEndPopup>(canvas, 88, 420, 904, 1006, "DailyDonutEndHeader", canClose: false);
        panel.Add<OpensUnasked>();
        popup.DailyDonutsSceneScreen = screen;

        var picture = Kit.Scenery(panel, 40, 92, 824, 470, s_skyAbove, s_skyBelow);
        Kit.Rays(picture, 412, 250, 1000, Colour.White with { A = 0.3f });
        AddFood(picture, 30, 30, "lemon_donut");
        AddFood(picture, 556, 10, "matcha_donut");
        popup.Cats.Add(ScreenCats.Seat(picture, 412, 456, 430 * ScreenCats.WidthOfHeight, CatClips.Cheer));
        popup.Cats.Add(ScreenCats.Seat(picture, 124, 462, 250 * ScreenCats.WidthOfHeight, CatClips.Cheer2));
        popup.Cats.Add(ScreenCats.Seat(picture, 700, 462, 250 * ScreenCats.WidthOfHeight, CatClips.Cheer));
        Kit.Icon(panel, 808, 116, 170, "icon_bell").Object.Add<RingingBell>();

        Kit.CentredLine(panel, 452, 628, 820, TextLook.Reading(34).Soft, "DailyDonutEndDesc");
        Kit.Glow(panel, 252, 630, 400, 180);
        popup.RewardText = Kit.CentredLine(panel, 452, 758, 760, TextLook.Bold(124) with { Colour = s_amount });
        popup.Button = Kit.Button(panel, 202, 806, 500, 144, "DailyDonutEndClaim", ButtonState.CTA);
        Kit.Teach(popup.Button, "DonutsEnd");
        return popup;
    }

    private static void AddFood(SceneObject parent, float x, float y, string food) =>
        Kit.Picture(parent, x, y, 150, 150, $"foods/{food}_icon");
}

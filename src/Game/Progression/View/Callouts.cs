using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>Builds the overlay above the HUD: the callouts of a fight, the flying trophy and the particles of presses.</summary>
internal static class Callouts
{
    private const float c_centreY = 640;
    private const float c_trophyY = 452;
    private const float c_trophySize = 230;

    /// <summary>While a sheet is open, the callouts are smaller and higher up, to fit between the fight's clock and the sheet.</summary>
    private const float c_scaleAboveSheet = 0.72f;
    private const float c_riseAboveSheet = 170;

    private static readonly Vector2 s_panel = new(1000, 420);
    private static readonly Colour s_outline = Colour.Html("#8A3A20");

    /// <summary>Where a trophy flies to until the map's button sets its own place.</summary>
    private static readonly Vector2 s_trophyCounter = new(962, 182);

    public static void Build(SceneObject root)
    {
        var canvas = AddCanvas(root, CanvasOrder.Callout);
        canvas.Add<HidesBehindPages>().Group = canvas.Get<CanvasGroup>()!;
        AddCalls(canvas);
        AddTrophy(canvas, root);
        AddTouches(AddCanvas(root, CanvasOrder.FlyingTreasure));
    }

    private static SceneObject AddCanvas(SceneObject root, int order)
    {
        var canvas = Kit.Canvas(root, order);
        canvas.Add<CanvasGroup>().BlocksRaycasts = false;
        return canvas;
    }

    private static void AddCalls(SceneObject canvas)
    {
        var calls = Kit.Fill(canvas, "Calls");
        calls.SetActive(false);
        StepAside(calls, c_riseAboveSheet);
        var callout = calls.Add<CompetitionTransitionCallout>();
        callout.ReadyText = AddCall(calls, "Ready");
        callout.GoText = AddCall(calls, "Go");
        callout.DefeatText = AddCall(calls, "Defeat", "DefeatTip");
        callout.VictoryText = AddCall(calls, "Victory");
        Kit.Picture(
            callout.VictoryText, (s_panel.X - c_trophySize) / 2, s_panel.Y / 2 + c_trophyY - c_centreY - c_trophySize / 2, c_trophySize,
            c_trophySize, "world/trophy");
        callout.ReadySFX = "boss/ready";
        callout.GoSFX = "boss/go";
        calls.SetActive(true);
    }

    private static SceneObject AddCall(SceneObject parent, string text, string hint = "")
    {
        var call = Kit.Area(parent, 540 - s_panel.X / 2, c_centreY - s_panel.Y / 2, s_panel.X, s_panel.Y, text);
        call.SetActive(false);
        call.Transform.LocalRotation = 3;
        Kit.Picture(call, 0, 0, s_panel.X, s_panel.Y, "ui/callout").PreservesAspect = false;
        var (height, size) = hint.Length > 0 ? (320, 130) : (s_panel.Y, 150);
        Kit.Label(call, 150, 0, s_panel.X - 300, height, new TextLook(size, Colour.White, s_outline), text);
        if (hint.Length > 0)
            Kit.Label(call, 190, 258, s_panel.X - 380, 60, TextLook.Bold(38), hint);
        return call;
    }

    private static void StepAside(SceneObject thing, float rise)
    {
        var aside = thing.Add<StepsAside>();
        (aside.Way, aside.Scale) = (new Vector2(0, rise), c_scaleAboveSheet);
    }

    private static void AddTrophy(SceneObject canvas, SceneObject root)
    {
        // Follows the camera, so that the trophy starts where the victory callout shows it.
        var view = Scenery.New("View", root);
        view.Add<Distance>().Share = 1;
        var aside = Scenery.New("Aside", view);
        StepAside(aside, c_riseAboveSheet * Places.UnitsPerPixel);
        var place = Scenery.New("TrophyPlace", aside).Add<TrophyLocator>();
        place.Transform.LocalPosition = Places.At(540, c_trophyY);
        place.Trophy = place.Object;

        var flight = Kit.Fill(canvas, "TrophyFlight").Add<FlyingTrophyManager>();
        flight.TrophyDestination = Kit.Area(flight.Object, s_trophyCounter.X, s_trophyCounter.Y, 0, 0, "TrophyCounter");
        flight.FlyingTrophy = Kit.Picture(flight.Object, 0, 0, c_trophySize, c_trophySize, "world/trophy").Object;
        flight.FlyingTrophy.SetActive(false);
    }

    private static void AddTouches(SceneObject canvas)
    {
        var touches = Kit.Fill(canvas, "Touches");
        touches.SetActive(false);
        var effect = touches.Add<InputVFX>();
        effect.InputParticleSystem = Sprays.Add(touches, "Touch", Sprays.Touch(canvas.Stage.Art));
        effect.InputParticleSystem.Object.Add<MasterColourParticleSystem>().SetColour("districtGlow");
        effect.InputParticleSystemSkill = Sprays.Add(touches, "Paws", Sprays.TouchWithPaws(canvas.Stage.Art));
        touches.SetActive(true);
    }
}

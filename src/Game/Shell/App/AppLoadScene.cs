using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

/// <summary>What the player sees while the game starts: a cat behind a donut, four others around it, and a loading bar.</summary>
public sealed class AppLoadScene : SceneBuilder
{
    private static readonly Colour s_soft = Colour.Html("#FFD9E6");

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.LoadScreen);
        AddKitchen(Kit.Fill(canvas, "Kitchen"));
        LearnSoftEdges(canvas);
        Kit.Logo(canvas, 90, 30, 900, 640);

        var screen = root.Add<AppLoadUI>();
        var white = TextLook.White(40, KitColours.OnBar);
        screen.LoadingStepText = Kit.CentredLine(canvas, 540, 1560, 960, white);
        screen.LoadingBar = Kit.ProgressBar(canvas, 120, 1592, 840, 84, "progress_fill_gold");
        screen.LoadingBarText = Kit.Label(canvas, 120, 1592, 840, 84, white with { Size = 46 });
        Kit.CentredLine(canvas, 540, 1776, 960, white with { Size = 32, Colour = s_soft }, "Presents");
        screen.AppVersionText = Kit.Line(canvas, 40, 1880, 200, new TextLook(28, s_soft, IsReading: true));
        var number = Kit.Line(canvas, 640, 1880, 400, new TextLook(28, s_soft, IsReading: true), alignment: Alignment.UpperRight);
        number.Object.Add<DunvelIDDisplay>();
        screen.OfflinePopup = BuildOfflinePopup(canvas);
        AddFailurePopup(canvas, screen);
    }

    /// <summary>
    /// Draws a nearly invisible list with faded ends, so that the graphics driver compiles those shaders now and not
    /// when the first list opens.
    /// </summary>
    private static void LearnSoftEdges(SceneObject canvas)
    {
        var list = Kit.Area(canvas, 40, 1400, 60, 60, "SoftEdges");
        var faint = Colour.White with { A = 0.01f };
        var picture = Kit.Piece(list, 0, 0, 60, 60, "card");
        (picture.Colour, picture.IsRaycastTarget) = (faint, false);
        Kit.Line(list, 0, 0, 60, new TextLook(28, faint)).Text = "1";
        Kit.SoftEdges(list);
    }

    private static void AddKitchen(SceneObject kitchen)
    {
        Kit.KeepFacing(kitchen);
        var styles = App.DefinitionManager.GetCatStyleDatabases();
        Kit.Fill(kitchen, "Sky").Add<Image>().Sprite = Stage.Current.Art.Get("world/dessert/sky");
        Kit.Picture(kitchen, 0, 125, 1080, 1300, "world/dessert/backdrop");
        var friends = styles.IdleCatStyles.GetStyles;
        AddCat(kitchen, friends[0], 80, 989, 257, CatClips.Cheer);
        AddCat(kitchen, friends[1], 1000, 1019, 257, CatClips.Cheer);
        AddCat(kitchen, friends[2], 75, 1198, 283, CatClips.Cheer2);
        AddCat(kitchen, friends[4], 1005, 1238, 283, CatClips.Cheer2);
        AddCat(kitchen, styles.BaseCatStyles.GetStyles[0], 540, 1425, 816, CatClips.Laugh);
        Kit.Picture(kitchen, 80, 850, 920, 920, "foods/donut_0");
        Kit.Area(kitchen, 0, 1346, 1080, 574, "Floor").Add<Image>().Sprite = Stage.Current.Art.Get("ui/bottom_bar", detail: 2);
        Kit.Picture(kitchen, 245, 1040, 150, 160, "ui/load_paw");
        Kit.Picture(kitchen, 685, 1040, 150, 160, "ui/load_paw");
    }

    private static void AddCat(SceneObject canvas, CatStyle style, float centreX, float feet, float width, string movement)
    {
        var cat = ScreenCats.Seat(canvas, centreX, feet, width, movement);
        cat.SetCatStyle(style);
        cat.Object.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
    }

    private static void AddFailurePopup(SceneObject canvas, AppLoadUI screen)
    {
        var popup = screen.FailurePopup = Kit.Fill(canvas, "Failure");
        Kit.Veil(popup, 0.35f);
        var panel = Kit.Panel(popup, 140, 1080, 800, 480);
        Kit.Label(panel, 50, 44, 700, 80, TextLook.Bold(46), "BootFailedH");
        Kit.Label(panel, 50, 130, 700, 160, TextLook.Reading(33).Soft, "BootFailedD");
        screen.QuitButton = Kit.Button(panel, 226, 316, 348, 120, "Quit", ButtonState.CTA);
        popup.SetActive(false);
    }

    private static SceneObject BuildOfflinePopup(SceneObject canvas)
    {
        var popup = Kit.Fill(canvas, "Offline");
        Kit.Veil(popup, 0.35f);
        var panel = Kit.Panel(popup, 140, 1180, 800, 300);
        Kit.Icon(panel, 140, 150, 150, "icon_offline");
        Kit.Line(panel, 235, 125, 530, TextLook.Bold(46), "OffT");
        Kit.Line(panel, 235, 185, 530, TextLook.Reading(33).Soft, "OffD");
        popup.SetActive(false);
        return popup;
    }
}

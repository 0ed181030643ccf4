/*
 * Lays out the screen where players recolour their cat: the room and the cat above, a bar of tabs,
 * and a page under each tab. Build creates the screen component first, then hands it the parts
 * that it works with. The colour pages and the pattern list are left empty here; the screen fills
 * them when it refreshes. Tabs, pages and swatches are matched by position, so their order
 * matters.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>The dressing room with the player's cat, over pages of colours and patterns.</summary>
public sealed class CatCreatorScene : SceneBuilder
{
    private const float c_pageTop = 826;
    private const float c_line = 7;
    private const float c_tabWidth = 206;
    private const int c_tabTextSize = 28;

    private static readonly Vector2 s_catSize = new(480, 560);
    /// <summary>
    /// The order must match the roles in CatCreatorScreen, which takes the tab's index as the index
    /// of the role.
    /// </summary>
    private static readonly string[] s_roles = ["CatFur", "CatSocks", "CatSpots", "CatCheeks"];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Page);
        Kit.Fill(canvas, "Ground").Add<Image>().Colour = KitColours.Cream;
        CatRoom.Build(canvas, RoomColours.Player);
        Kit.Header(canvas, 310, 24, 460, 112, "MyCat");

        var screen = root.AddScreen<CatCreatorScreen>(SceneName.CatCreator, canvas);
        screen.IsClosable = true;
        screen.CatVisualBase = AddCat(canvas);
        AddPages(canvas, screen);
        // Added after the pages, which reach down to the bottom of the canvas, so that it lies on
        // top of them.
        screen.DoneButton = Kit.Button(canvas, 300, 1736, 480, 136, "MyCatDone", ButtonState.CTA);

        root.Add<ScreenAnimation>().Fade = canvas.Add<CanvasGroup>();
    }

    private static CatVisualSetupUI AddCat(SceneObject canvas)
    {
        var cat = CatVisualSetupUI.Create("Cat", canvas);
        cat.Rect.Pivot = new Vector2(0.5f, 0);
        // The feet are at 674/700 of the drawing's height. 560 * 674 / 700 is about 539, so the
        // top goes to about 121 and the feet to 660.
        cat.Rect.PlaceFromTop(540 - s_catSize.X / 2, 660 - s_catSize.Y * 674 / 700, s_catSize.X, s_catSize.Y);
        cat.Get<CatDrawing>()!.DrawsAhead = true;
        var player = cat.Object.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        player.RestClip = CatClips.Idle;
        // Blinking gets a layer of its own, so that it can play along with the idle clip.
        player.Play(CatClips.Blink, layer: 1);
        return cat;
    }

    private static void AddPages(SceneObject canvas, CatCreatorScreen screen)
    {
        // Occupies the 7 units directly above the pages, from 819 to 826.
        Kit.Area(canvas, 0, c_pageTop - c_line, Canvas.Width, c_line, "Line").Add<Image>().Colour = KitColours.OnWorld;
        var pages = Kit.Area(canvas, 0, c_pageTop, Canvas.Width, Canvas.Height - c_pageTop, "Pages");
        pages.Add<Image>().Colour = KitColours.Cream;
        var bar = Kit.Area(canvas, 24, 704, Canvas.Width, 122, "Tabs").Add<UberTabHandler>();
        for (var i = 0; i < s_roles.Length; i++)
        {
            var colours = Kit.Fill(pages, s_roles[i]).Add<UberTabHandler>();
            // Both lists grow once per round, which keeps handler and swatch at the same index as
            // the role.
            screen.ColourTabHandlers.Add(colours);
            var tab = AddTab(bar, i, s_roles[i], colours.Object);
            screen.ColoursOnTabs.Add(CatCreatorColourUI.AddSwatch(tab.TopRect!.Object, 101, 50, 70, Colour.White));
        }

        screen.PatternTabHandler = AddPatternPage(pages);
        // The handler sits on the scrolled list, so its parent, the masked window, is the page
        // that this tab opens.
        var patterns = AddTab(bar, s_roles.Length, "CatPattern", screen.PatternTabHandler.Object.Parent!);
        screen.CatOnTab = CatVisualSetupUI.Create("Cat", patterns.TopRect!.Object);
        screen.CatOnTab.Get<CatDrawing>()!.DrawsAhead = true;
        screen.CatOnTab.Rect.PlaceFromTop(72, 14, 58, 68);
    }

    private static UberTabHandler AddPatternPage(SceneObject pages)
    {
        // Ends at 826 + 890 = 1716, just above the done button at 1736. The list inside starts at
        // the same height, and the screen resizes it to fit its rows.
        var window = Kit.Area(pages, 0, 0, Canvas.Width, 890, "CatPattern");
        window.Add<RectMask>();
        var list = Kit.Area(window, 0, 0, Canvas.Width, 890, "Patterns");
        window.Add<HitArea>();
        var view = window.Add<ScrollView>();
        view.Content = list.Rect;
        window.Add<FocusScroller>().ScrollView = view;
        return list.Add<UberTabHandler>();
    }

    private static UberTab AddTab(UberTabHandler bar, int index, string text, SceneObject page)
    {
        // Tabs are 202 wide at steps of 206, which leaves gaps of 4; the fifth starts at 4 * 206 =
        // 824. The first one is open at the start.
        var tab = Kit.Tab(bar, index * c_tabWidth, 0, 202, 122, text, page, isDefault: index == 0);
        tab.OpenOffsetMax = Vector2.Zero;
        // The line above the page runs on below closed tabs.
        tab.ClosedOffsetMin = new Vector2(0, c_line);
        // Keeps 76 of the 122 units of height free of text, for the swatch or the small cat.
        tab.PrimaryText!.Rect.Stretch(8, 0, 8, 76);
        tab.PrimaryText.FontData = tab.PrimaryText.FontData with { MaxSize = c_tabTextSize };
        return tab;
    }
}

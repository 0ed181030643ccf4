/*
 * Builds the closable credits popup: a dusky hall with light and sparks, a scrolling window of
 * text, and a row of dressed cats below. It creates the controls and hands them to CreditsScreen,
 * which fills in the text and moves it each frame.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed class CreditsScene : SceneBuilder
{
    private static readonly Colour s_above = Colour.FromRgb(0x3A1028);
    private static readonly Colour s_below = Colour.FromRgb(0x8A2F5B);

    /// <summary>
    /// Each entry gives the seat's horizontal place, the height of the feet and the IDs of the
    /// clothes.
    /// </summary>
    private static readonly (float X, float Feet, string[] Clothes)[] s_friends =
    [
        (140, 1700, ["berry_glasses"]), (326, 1680, ["sailor_hat"]), (752, 1680, ["baker_glasses"]), (940, 1700, ["berry_hat", "berry_glasses"])
    ];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var hall = Kit.Fill(canvas, "Hall").Add<Image>();
        var dusk = hall.Object.Add<GradientEffect>();
        (dusk.From, dusk.To) = (s_below, s_above);
        var cone = Kit.Area(canvas, 90, 160, 900, 1180, "Light").Add<LightCone>();
        cone.Narrowness = 0.1f;
        // Turns the cone upside down.
        cone.Transform.LocalScale = new(1, -1);
        cone.Strength = 0.25f;
        cone.IsRaycastTarget = false;
        foreach (var x in (ReadOnlySpan<float>)[42, 1038])
        {
            var sparks = Sprays.Add(canvas, "Sparks", Sprays.Twinkle(canvas.Stage.Art));
            sparks.Rect.PlaceFromTop(x, 700, 0, 0);
            sparks.Object.SetActive(true);
        }

        var screen = root.AddScreen<CreditsScreen>(SceneName.Credits, canvas);
        screen.IsClosable = true;
        AddText(canvas, screen);
        AddAudience(canvas);
        Kit.Header(canvas, 300, 40, 480, 120, "CreditsHeader");
        Kit.CloseButton(canvas, 1000, 100);
    }

    /// <summary>
    /// CreditsScreen uses CreditsText, Lines and Scroll without null checks, so they must be set
    /// before it is enabled.
    /// </summary>
    private static void AddText(SceneObject canvas, CreditsScreen screen)
    {
        var window = Kit.Area(canvas, 60, 230, 960, 960, "Window");
        window.Add<HitArea>();
        var content = Kit.Area(window, 0, 0, 960, 960, "Content");
        // It grows downwards.
        content.Rect.Pivot = new(0.5f, 1);
        content.Rect.PlaceFromTop(0, 0, 960, 960);
        screen.Lines = content.Add<CanvasGroup>();
        content.Add<VerticalLayoutGroup>().ControlsChildHeight = true;
        // The content takes the height of its text. CreditsScreen subtracts the viewport's height
        // from it to learn how far to scroll.
        content.Add<ContentSizeFitter>().VerticalFit = SizeFit.PreferredSize;
        screen.CreditsText = Kit.Label(content, 0, 0, 960, 960, TextLook.Reading(40) with { Colour = KitColours.Cream }, alignment: Alignment.UpperCentre);
        screen.CreditsText.LineSpacing = 1.2f;
        screen.Scroll = window.Add<ScrollView>();
        screen.Scroll.Content = content.Rect;
        Kit.SoftEdges(window);
    }

    private static void AddAudience(SceneObject canvas)
    {
        // Without the manager there are no styles, and the seats stay empty.
        var styles = VisualDatabasesManager.Instance?.GetIdleCatStyles() ?? [];
        // Pairs seat and style by index and stops at the shorter list: two styles fill only the
        // seats at 140 and 326.
        for (var i = 0; i < Math.Min(s_friends.Length, styles.Count); i++)
        {
            var cat = ScreenCats.Seat(canvas, s_friends[i].X, s_friends[i].Feet, 312, i % 2 == 0 ? CatClips.Joy : CatClips.Idle);
            cat.ShowCharacter(styles[i]);
            // Definitions that aren't an ItemDefinition are passed over.
            foreach (var piece in App.DefinitionManager.GetItemDatabase().GetDefinitionsByIDs(s_friends[i].Clothes).OfType<ItemDefinition>())
                cat.SetCatItem(piece);
        }

        Kit.Picture(canvas, 272, 1240, 536, 588, "ui/chef_happy");
        // Comes after the cats, because its top at 1660 lies above their feet at 1680 and 1700 and
        // has to cover them.
        Kit.Picture(canvas, 0, 1660, Canvas.Width, 260, "ui/seats");
    }
}

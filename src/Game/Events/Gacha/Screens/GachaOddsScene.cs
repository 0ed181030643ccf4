using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Builds the list of what is in the surprise bowls.</summary>
public sealed class GachaOddsScene : SceneBuilder
{
    private const float c_listTop = 530;
    private const float c_width = 1016;
    private const float c_endOfList = 340;

    private static readonly Colour s_copies = Colour.Html("#7A4BC0");
    private static readonly Colour s_partyLine = Colour.Html("#57308C");
    private static readonly Colour s_won = Colour.Html("#5DBB4A");

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Page);
        var screen = root.AddScreen<GachaOddsScreen>(SceneName.GachaOdds, canvas);
        screen.IsClosable = true;

        AddStage(canvas);
        Kit.Sheet(canvas, 470, 1470);
        AddList(canvas, screen);
        ShopTop.Create(canvas, awning: 230);
        screen.HeaderText = Kit.Header(canvas, 28, 418, 590, 116, "GachaHeader");
        screen.ToggleOddsButton = Kit.Button(canvas, 642, 424, 410, 106, "ShowOdds");
        AddButtons(canvas, screen);
        screen.ItemPopup = ItemPopup.Create(Kit.Canvas(root, CanvasOrder.Popup));
    }

    private static void AddStage(SceneObject canvas)
    {
        var stage = ShopWall.Build(canvas, 500, firstShelf: 440);
        Kit.Picture(stage, 415, 226, 250, 324, "ui/gacha_machine");
        var friend = ScreenCats.Seat(stage, 180, 494, 270 * ScreenCats.WidthOfHeight);
        friend.ShowFriend(0);
        ScreenCats.Seat(stage, 874, 476, 296 * ScreenCats.WidthOfHeight, CatClips.Joy).ShowDressed(null);
    }

    private static void AddList(SceneObject canvas, GachaOddsScreen screen)
    {
        var view = Kit.List(canvas, 0, c_listTop, Canvas.Width, Canvas.Height - c_listTop);
        var backing = Kit.PlainPill(view.Content.Object, 16, 0, 1048, 96, Colour.Html("#8C6AE6"));
        screen.GachaEventBacking = backing.Rect;

        var grid = screen.ScrollGrid = Kit.Grid(view, 1, new Vector2(0, 10));
        (grid.PaddingLeft, grid.PaddingTop, grid.PaddingBottom) = (32, 40, c_endOfList);

        var templates = Kit.Area(canvas, 0, 0, Canvas.Width, Canvas.Height, "Templates");
        templates.SetActive(false);
        screen.TitleTemplate = NewTitle(templates);
        screen.DescriptionTemplate = NewDescription(templates);
        screen.ItemTemplate = NewItem(templates);
    }

    private static GachaEventTitle NewTitle(SceneObject templates)
    {
        var row = Kit.Area(templates, 0, 0, c_width, 74, "Title");
        var title = row.Add<GachaEventTitle>();
        title.EventBannerText = Kit.Line(row, 8, 48, 640, TextLook.White(38, s_partyLine));
        var time = Kit.PlainPill(row, 668, 6, 340, 62, s_partyLine).Object;
        title.TimerText = Kit.PillText(time, new TextLook(33, Colour.White));
        return title;
    }

    private static GachaEventDescription NewDescription(SceneObject templates)
    {
        var row = Kit.Area(templates, 0, 0, c_width, 68, "Description");
        var description = row.Add<GachaEventDescription>();
        description.EventDescription = Kit.Label(row, 8, 0, c_width - 16, 60, new TextLook(32, Colour.White, IsReading: true));
        return description;
    }

    private static GachaOddsItem NewItem(SceneObject templates)
    {
        var area = Kit.Area(templates, 0, 0, c_width, GachaOddsItem.RowHeight, "Prize");
        var row = area.Add<GachaOddsItem>();
        row.Button = Kit.PictureButton(area, 0, 0, c_width, GachaOddsItem.RowHeight, "About");
        var body = Kit.Fill(row.Button.ScaleParent!, "Body");
        row.Body = body.Add<CanvasGroup>();
        Kit.Card(body, 0, 0, c_width, GachaOddsItem.RowHeight);
        row.EventCard = Kit.Card(body, 0, 0, c_width, GachaOddsItem.RowHeight, "card_party");
        Kit.Piece(body, 14, 10, 130, 93, "card_window");
        row.Picture = ItemPicture.Add(body, 79, 56, 84);
        row.NameText = Kit.Label(body, 168, 4, 560, 100, TextLook.Bold(37), alignment: Alignment.MiddleLeft);
        row.OddsText = Kit.Label(
            body, 168, 4, 400, 100, TextLook.Bold(44) with { Colour = KitColours.InkSoft }, alignment: Alignment.MiddleLeft);
        row.StarLevelText = Kit.Label(body, 168, 60, 400, 44, TextLook.Bold(32), alignment: Alignment.MiddleLeft);
        row.CountText = Capsule(body, 820, 27, 100, 58, s_copies, 34);
        Kit.Icon(body, 964, 57, 52, "icon_info");

        row.GainedParent = Kit.Fill(row.Button.ScaleParent!, "Won");
        var won = Capsule(row.GainedParent, 712, 22, 232, 70, s_won, 30);
        Kit.Icon(won.Object.Parent!, 34, 34, 44, "icon_check");
        won.Rect.Stretch(60, 0, 12, 0);
        LocalizationUtil.SetText(won, "GachaGained");
        return row;
    }

    private static GameText Capsule(SceneObject parent, float x, float y, float width, float height, Colour colour, int size)
    {
        var capsule = Kit.PlainPill(parent, x, y, width, height, colour);
        return Kit.Label(capsule.Object, 8, 0, width - 16, height - 4, new TextLook(size, Colour.White));
    }

    private static void AddButtons(SceneObject canvas, GachaOddsScreen screen)
    {
        var fade = Kit.Area(canvas, 0, 1590, Canvas.Width, 130, "Fade").Add<Image>();
        fade.IsRaycastTarget = false;
        var gradient = fade.Object.Add<GradientEffect>();
        (gradient.To, gradient.From) = (KitColours.Dusk with { A = 0 }, KitColours.Dusk);
        Kit.Area(canvas, 0, 1720, Canvas.Width, 200, "Ground").Add<Image>().Colour = KitColours.Dusk;

        screen.BackButton = Kit.RoundButton(canvas, 104, 1802, 128, "icon_arrow_left");
        var buttons = screen.Buttons = canvas.Add<GachaButtons>();
        buttons.FreeButton = Kit.Button(canvas, 196, 1716, 412, 168, "GachaFree");
        buttons.PurchaseButton = Kit.Button(canvas, 632, 1716, 420, 168, "GachaPurchase", ButtonState.CTA);
        buttons.Arrange = isFree => buttons.PurchaseButton.Rect.PlaceFromTop(isFree ? 632 : 196, 1716, isFree ? 420 : 856, 168);
        Kit.Teach(buttons.FreeButton, "GachaOddsFree");
        Kit.Teach(buttons.PurchaseButton, "GachaOddsBuy");
    }
}

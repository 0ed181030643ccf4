/*
 * Builds the sticker album and hands its parts to StickerCollectionScreen, which fills them later.
 * Build adds them from back to front: the ground, the bordered page, the stickers with their
 * tapes, then the bonus, header and buttons. The info popup gets a canvas of its own with a higher
 * order, so that it covers the album.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Builds the album of stickers.</summary>
public sealed class StickerCollectionScene : SceneBuilder
{
    /// <summary>
    /// Centre and tilt of each place on a page. The screen shows no more stickers of a page than
    /// there are places here.
    /// </summary>
    private static readonly (float X, float Y, float Degrees)[] s_places =
        [(312, 520, 6), (770, 512, -5), (308, 1096, 3), (776, 1106, -6)];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<StickerCollectionScreen>(SceneName.StickerCollection, canvas);
        screen.IsClosable = true;
        AddGround(canvas);

        AddPage(canvas, screen);
        // Holds just what turns. The border and the sheet from AddPage lie on the canvas, so they
        // stay still while this is scaled.
        screen.Page = Kit.Fill(canvas, "Page");
        foreach (var (x, y, degrees) in s_places)
            screen.Stickers.Add(StickerUI.Create(screen.Page, x, y, 1.84f, degrees));
        // Added after the stickers so that the tapes lie over them, and inside the page so that
        // they turn with them.
        AddSheet(screen.Page, "album_tapes");

        var bonus = Kit.Panel(canvas, 260, 1440, 560, 140);
        Kit.CentredLine(bonus, 280, 54, 500, TextLook.Reading(32) with { Colour = PartyLook.Berry }, "StickerCollectionBonus");
        screen.CollectionBonusText = Kit.CentredLine(bonus, 280, 112, 500, TextLook.Bold(52));

        screen.HeaderText = Kit.Header(canvas, 230, 60, 620, 128);
        screen.InfoButton = Kit.RoundButton(canvas, 86, 118, 116, "icon_info");
        Kit.Explain(screen.InfoButton, "EventStickerHeader", "StickerInfoDesc");
        Kit.CloseButton(canvas, 1000, 118, 112);
        screen.PreviousPageButton = ArrowButton.Add(canvas, 236, 1706, isForward: false, 128);
        screen.NextPageButton = ArrowButton.Add(canvas, 844, 1706, isForward: true, 128);
        screen.PageNumberText = Kit.CentredLine(canvas, 540, 1726, 300, TextLook.White(60, KitColours.OnBar));
        screen.StickerInfoPopup = StickerInfoPopup.Create(Kit.Canvas(root, CanvasOrder.Popup + 10));
    }

    private static void AddPage(SceneObject canvas, StickerCollectionScreen screen)
    {
        const float Corners = 1.3f;
        var (x, y, width, height) = (44, 196, 992, 1316);
        PartyLook.Shape(canvas, x, y + 14, width, height, KitColours.Veil with { A = 0.35f }, "card_plain").BorderScale = 1.5f;
        var border = screen.BoarderImage = Kit.Piece(canvas, x, y, width, height, "portrait_back");
        // The rainbow is a child of the masked border, so it shows only within the border's shape.
        border.Object.Add<Mask>();
        screen.Rainbow = Rainbow.Create(border.Object);
        // Gives both pieces the same scale, so that their corners match.
        border.BorderScale = Kit.Piece(canvas, x, y, width, height, "portrait").BorderScale = Corners;
        AddSheet(canvas, "album_page");
    }

    /// <summary>
    /// The sheet shares its centre with the border of AddPage: 89 + 902 / 2 and 44 + 992 / 2 are
    /// both 540, and 241 + 1226 / 2 and 196 + 1316 / 2 are both 854.
    /// </summary>
    private static void AddSheet(SceneObject parent, string drawing) => Kit.Picture(parent, 89, 241, 902, 1226, $"ui/{drawing}");

    private static void AddGround(SceneObject canvas)
    {
        var ground = Kit.Fill(canvas, "Ground").Add<Image>();
        var colours = ground.Object.Add<GradientEffect>();
        (colours.From, colours.To) = (Colour.Html("#5B3F9E"), Colour.Html("#C9A6F2"));
        for (var i = 0; i < 15; i++)
        {
            // Three rows of five, the middle one moved by about half a step: i = 7 is column 2 of
            // row 1, at 110 + 430 + 107 = 647 and 1718.
            var (x, y) = (110 + 215 * (i % 5) + (i / 5 % 2 == 0 ? 0 : 107), 1610 + 108 * (i / 5));
            Kit.Picture(canvas, x - 31, y - 31, 62, 62, i % 2 == 0 ? "fx/paw" : "fx/star").Colour = Colour.White with { A = 0.1f };
        }
    }
}

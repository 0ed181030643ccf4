using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    private const float c_headerHeight = 124;
    private const float c_widestHeader = 720;
    private const float c_closeSize = 108;

    /// <summary>Hides the outline at a sheet's sides.</summary>
    private const float c_sheetOverlap = 14;

    /// <summary>Darkens everything behind and keeps presses from it.</summary>
    public static Image Veil(SceneObject parent, float alpha = 0.55f)
    {
        var veil = Fill(parent, "Veil").Add<Image>();
        veil.Colour = KitColours.Veil with { A = alpha };
        return veil;
    }

    /// <summary>A cream panel, which keeps presses from what lies behind it.</summary>
    public static SceneObject Panel(SceneObject parent, float x, float y, float width, float height)
    {
        var panel = Piece(parent, x, y, width, height, "panel");
        panel.IsRaycastTarget = true;
        return panel.Object;
    }

    /// <summary>A title on coral.</summary>
    public static GameText Header(SceneObject parent, float x, float y, float width, float height, string text = "")
    {
        var header = Piece(parent, x, y, width, height, "header").Object;
        return Label(header, 32, 8, width - 64, height - 28, TextLook.White(58, KitColours.OnHeader), text);
    }

    /// <summary>A round cross centred on a point. It does what the back key does.</summary>
    public static UberButton CloseButton(SceneObject parent, float centreX, float centreY, float size = c_closeSize)
    {
        var button = PictureButton(parent, centreX - size / 2, centreY - size / 2, size, size, "Close");
        Icon(button.ScaleParent!, size / 2, size / 2, size, "close");
        button.Object.Add<CloseButton>().Button = button;
        return button;
    }

    /// <summary>A panel over a veil, with its title half above it and a cross at its corner.</summary>
    public static KitPopup Popup(SceneObject canvas, float x, float y, float width, float height,
        string header, bool canClose = true)
    {
        var root = Fill(canvas, "Popup");
        Veil(root);
        var panel = Panel(root, x, y, width, height);
        var headerWidth = Math.Min(c_widestHeader, width - 2 * c_closeSize);
        var title = Header(panel, (width - headerWidth) / 2, -c_headerHeight / 2, headerWidth, c_headerHeight, header);
        Hug<HorizontalLayoutGroup>(title.Object.Parent!, new Padding(48, 48, 12, 16), narrowest: 470);
        var animation = root.Add<ScreenAnimation>();
        animation.AnimationParent = panel;
        animation.Fade = root.Add<CanvasGroup>();
        var close = canClose ? CloseButton(panel, width - 22, 14) : null;
        return new KitPopup(root, panel, title, close);
    }

    /// <summary>A row of a list: "card", "card_gold", "card_me" for the player's own, "card_next", "card_chosen" or "card_party".</summary>
    public static SceneObject Card(SceneObject parent, float x, float y, float width, float height, string look = "card") =>
        Piece(parent, x, y, width, height, look).Object;

    /// <summary>A cream sheet from side to side that comes from the lower edge.</summary>
    public static SceneObject Sheet(SceneObject parent, float y, float height)
    {
        var sheet = Piece(parent, -c_sheetOverlap, y, Engine.Canvas.Width + 2 * c_sheetOverlap, height, "sheet");
        sheet.IsRaycastTarget = true;
        return sheet.Object;
    }
}

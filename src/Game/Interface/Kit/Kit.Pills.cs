using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>A small capsule for a time or an amount: "pill_light", "pill_dark" or "pill_hot".</summary>
    public static GameText Pill(SceneObject parent, float centreX, float centreY, float width, int size = 27, string look = "pill_dark")
    {
        const float Height = 50;
        var pill = Piece(parent, centreX - width / 2, centreY - Height / 2, width, Height, look).Object;
        var text = look == "pill_dark" ? TextLook.White(size, KitColours.OnBar) : TextLook.Bold(size);
        return PillText(pill, text);
    }

    /// <summary>A capsule in any colour and of any height.</summary>
    public static Image PlainPill(SceneObject parent, float x, float y, float width, float height, Colour colour)
    {
        const float DrawnHeight = 44;
        var pill = Piece(parent, x, y, width, height, "pill_white");
        (pill.Colour, pill.BorderScale) = (colour, height / DrawnHeight);
        return pill;
    }

    /// <summary>A single line in the middle of a capsule: it gets smaller, but never breaks.</summary>
    public static GameText PillText(SceneObject pill, TextLook look)
    {
        const float Margin = 10;
        const float HalfCapital = 0.36f;
        var (width, height) = (pill.Rect.Size.X, pill.Rect.Size.Y);
        var text = CentredLine(pill, width / 2, height / 2 - 3 + look.Size * HalfCapital, width - 2 * Margin, look);
        (text.MinSize, text.Alignment) = (20, Alignment.MiddleCentre);
        return text;
    }
}

using CrumbClub.Engine;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>Height of a line as a share of its letters' size.</summary>
    private const float c_lineHeight = 1.26f;

    /// <summary>
    /// A label in an area. With a key it shows that text of the game, in the player's language. Left and right alignment
    /// are swapped in languages that run from right to left.
    /// </summary>
    public static GameText Label(SceneObject parent, float x, float y, float width, float height, TextLook look,
        string key = "", Alignment alignment = Alignment.MiddleCentre)
    {
        var label = Area(parent, x, y, width, height, key.Length > 0 ? key : "Label").Add<GameText>();
        Write(label, look, alignment);
        KeepFacing(label.Object);
        if (alignment.Pivot().X != 0.5f)
            KeepToSide(label, alignment);

        if (key.Length > 0)
            LocalizationUtil.SetText(label, key);
        return label;
    }

    /// <summary>A label of one line that stands on a baseline.</summary>
    public static GameText Line(SceneObject parent, float x, float baseline, float width, TextLook look,
        string key = "", Alignment alignment = Alignment.UpperLeft)
    {
        var font = GameText.DefaultFont!;
        var top = baseline - font.Ascent * look.Size / font.FontSize;
        return Label(parent, x, MathF.Round(top), width, MathF.Ceiling(look.Size * c_lineHeight), look, key, alignment);
    }

    /// <summary>A line of text centred on a point.</summary>
    public static GameText CentredLine(SceneObject parent, float centreX, float baseline, float width, TextLook look,
        string key = "") => Line(parent, centreX - width / 2, baseline, width, look, key, Alignment.UpperCentre);

    /// <summary>Places a label after the text of another one on the same parent, in reading direction.</summary>
    public static void PutBehind(GameText next, GameText first, float distance)
    {
        var (box, size) = (first.Rect, next.Rect.Size.X);
        var way = Math.Min(first.PreferredWidth, box.Size.X) + distance;
        next.Rect.SetInsetAndSize(Edge.Left, box.OffsetMin.X + way, size);
    }

    private static void KeepToSide(GameText label, Alignment alignment)
    {
        label.Alignment = alignment;
        label.Object.Add<JustifyByLanguageDirection>().JustifyMode =
            alignment.Pivot().X == 0 ? JustifyModes.LeftAlignedInEnglish : JustifyModes.RightAlignedInEnglish;
    }

    private static void Write(GameText label, TextLook look, Alignment alignment)
    {
        label.FontData = label.FontData with
        {
            Font = look.IsReading ? GameText.ReadingFont : GameText.DefaultFont,
            FontSize = look.Size,
            Outline = look.Outline,
            Alignment = alignment,
            BestFit = true,
            MinSize = Math.Min(look.Size, TextLook.Least),
            MaxSize = look.Size,
            VerticalOverflow = VerticalWrapMode.Overflow
        };
        label.Colour = look.Colour;
        label.IsRaycastTarget = false;
    }
}

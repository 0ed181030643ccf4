/*
 * Builds a text input from a drawn ground, an inset area with selection, caret and two labels, and
 * a field component on the ground that is handed these parts.
 */
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>
    /// Counts twice, in the inset and in the label's width, which must agree: a field 400 wide
    /// leaves 348 for text.
    /// </summary>
    private const float c_fieldMargin = 26;

    private static readonly Colour s_selection = Colour.Html("#FFD3DC");
    private static readonly Colour s_hint = Colour.Html("#B08A98");

    /// <summary>A text field, with a hint that shows while it is empty.</summary>
    public static TextField TextField(SceneObject parent, float x, float y, float width, float height, int size, string hint = "")
    {
        var ground = Piece(parent, x, y, width, height, "input_field");
        ground.IsRaycastTarget = true;
        var inside = Fill(ground.Object, "Inside");
        inside.Rect.Stretch(c_fieldMargin, 0, c_fieldMargin, 0);
        // Selection and caret are added before the labels, so that the letters lie on top of them.
        var selection = Area(inside, 0, height * 0.2f, 10, height * 0.6f, "Selection").Add<Image>();
        selection.Colour = s_selection;
        var caret = Area(inside, 0, height * 0.2f, 6, height * 0.6f, "Caret").Add<Image>();
        caret.Colour = ColourManager.Red;
        caret.IsRaycastTarget = selection.IsRaycastTarget = false;

        var field = ground.Object.Add<TextField>();
        field.Object.Name = hint.Length > 0 ? hint : "TextField";
        (field.Selection, field.Caret) = (selection, caret);
        field.Label = Line(TextLook.Bold(size));
        field.Label.HorizontalOverflow = HorizontalWrapMode.Overflow;
        field.Hint = Line(TextLook.Reading(36) with { Colour = s_hint }, hint);
        field.Object.Add<FocusRing>();
        return field;

        GameText Line(TextLook look, string key = "")
        {
            var line = Label(inside, 0, 0, width - 2 * c_fieldMargin, height, look, key, Alignment.MiddleLeft);
            // Only a label with a key, here a hint, reads markup; tags that a player types stay
            // plain letters.
            line.RichText = key.Length > 0;
            return line;
        }
    }
}

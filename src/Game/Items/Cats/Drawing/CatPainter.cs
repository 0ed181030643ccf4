/*
 * Builds the options with which one piece at a time is cut out of the cat drawing: the group to
 * draw, the parts in it to hide or show, and a tint for each named part. CatSprites calls the
 * public methods and passes what they return to the art library, either to fetch a sprite or to
 * request it early. Single-coloured pieces go through Only, while torso and head go through
 * WithMarkings, which also picks the fur patterns. The part names are plain strings, so a rename
 * has to be made in the drawing too.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Says which parts of the cat drawing make a piece, and in which of a style's colours.</summary>
internal static class CatPainter
{
    public const string Drawing = "cat";
    public const string Dot = "fx/dot";

    /// <summary>The brightness below which fur is as dark as the lines on it.</summary>
    private const float c_darkFur = 0.3f;

    /// <summary>
    /// Doesn't depend on a style, so one instance serves all cats.
    /// </summary>
    public static readonly DrawingOptions Shadow = new()
    {
        Tints = new Dictionary<string, Colour> { ["dot"] = Colour.Html("#6A1F4B").WithAlpha(0.42f) }
    };

    private static readonly string[] s_body = ["body-fill", "body-line", "head-fill", "head-line"];
    private static readonly string[] s_tail = ["tail-fill", "tail-line"];
    private static readonly string[] s_earL = ["earOuterL-fill", "earOuterL-line"];
    private static readonly string[] s_earR = ["earOuterR-fill", "earOuterR-line"];
    private static readonly string[] s_handL = ["handL-fill", "handL-line"];
    private static readonly string[] s_handR = ["handR-fill", "handR-line"];
    private static readonly string[] s_feet = ["footL-fill", "footL-line", "footR-fill", "footR-line"];
    /// <summary>
    /// Ears, eyes and mouth lie inside the head's group but are pieces of their own, which move or
    /// change without the head. Left in, they would be drawn twice.
    /// </summary>
    private static readonly string[] s_headWithout = ["earL", "earR", "eyes", "lashes", "mouth"];

    public static DrawingOptions Tail(CatStyle style) => Only("tail", new Colours().Add(style.GetColour(style.Tail), s_tail));

    public static DrawingOptions Torso(CatStyle style) => WithMarkings(style, "torso", "body", []);

    public static DrawingOptions Head(CatStyle style) => WithMarkings(style, "head-all", "head", s_headWithout);

    /// <summary>
    /// Both feet share one colour, and the toe lines are chosen against that colour, not against
    /// the body's.
    /// </summary>
    public static DrawingOptions Feet(CatStyle style) =>
        Only("feet", new Colours().Add(style.GetColour(style.Feet), s_feet).Add(LineOnFur(style, style.Feet), "toesL", "toesR"));

    public static DrawingOptions EarL(CatStyle style) => Only("earL", new Colours()
        .Add(style.GetColour(style.EarL), s_earL).Add(style.CheeckAndInnerEarColour, "earInnerL"));

    public static DrawingOptions EarR(CatStyle style) => Only("earR", new Colours()
        .Add(style.GetColour(style.EarR), s_earR).Add(style.CheeckAndInnerEarColour, "earInnerR"));

    public static DrawingOptions ArmL(CatStyle style) =>
        Only("armL", new Colours().Add(style.GetColour(style.HandL), s_handL).Add(LineOnFur(style, style.HandL), "fingersL"));

    public static DrawingOptions ArmR(CatStyle style) =>
        Only("armR", new Colours().Add(style.GetColour(style.HandR), s_handR).Add(LineOnFur(style, style.HandR), "fingersR"));

    public static DrawingOptions Tears() => Only("tears", new Colours());

    /// <summary>
    /// Open eyes are a filled shape in the line colour. The other kinds are tinted as lines on the
    /// body's fur, so they turn pale when it is dark.
    /// </summary>
    public static DrawingOptions Eyes(CatStyle style, string kind) =>
        Only($"eyes-{kind}", kind == "open"
            ? new Colours().Add(style.LineColour, "eyes-fill")
            : new Colours().Add(LineOnFur(style, style.Body), $"eyes-{kind}"));

    /// <summary>
    /// Draws the whole mouth group, nose included, and picks the kind through Shown. The closed
    /// mouth has to be hidden by name for each other kind, or both would be seen.
    /// </summary>
    public static DrawingOptions Mouth(CatStyle style, string kind)
    {
        var colours = new Colours().Add(style.CheeckAndInnerEarColour, "nose");
        // The open mouth gets no tint from the style; only the nose does.
        if (kind != "open")
            colours.Add(style.LineColour, $"mouth-{kind}");
        return new DrawingOptions
        {
            Only = ["mouth"],
            Hidden = kind == "closed" ? [] : ["mouth-closed"],
            Shown = [$"mouth-{kind}"],
            Tints = colours
        };
    }

    /// <summary>Pale on dark fur, where the lines of a face would be lost.</summary>
    private static Colour LineOnFur(CatStyle style, CatColourStyle part)
    {
        // The weights add up to 1, so a grey of 0.2 has brightness 0.2. That isn't above 0.3, so
        // the line goes 70% of the way to white: a black one becomes a grey of 0.7.
        var fur = style.GetColour(part);
        return 0.3f * fur.R + 0.59f * fur.G + 0.11f * fur.B > c_darkFur
            ? style.LineColour
            : Colour.Lerp(style.LineColour, Colour.White, 0.7f);
    }

    private static DrawingOptions Only(string group, Colours colours) => new() { Only = [group], Tints = colours };

    private static DrawingOptions WithMarkings(CatStyle style, string group, string side, string[] without)
    {
        // s_body names the fills and lines of body and head alike, so the same tints serve both
        // sides.
        var colours = new Colours().Add(style.GetColour(style.Body), s_body);
        if (side == "head")
            colours.Add(style.CheeckAndInnerEarColour, "cheeks").Add(LineOnFur(style, style.Body), "whiskers");
        var markings = new List<string>();
        foreach (var pattern in (ReadOnlySpan<CatFurPattern>)[style.PrimaryBodyPattern, style.SecondaryBodyPattern])
        {
            // The pattern's number is part of the name: pattern 3 on the head is "markings3-head".
            // Renumbering CatFurPattern would therefore pick other markings. If both patterns are
            // the same, the part is listed once; if both are None, the list stays empty.
            var part = $"markings{(int)pattern}-{side}";
            if (pattern == CatFurPattern.None || markings.Contains(part))
                continue;
            markings.Add(part);
            colours.Add(style.GetColour(style.BodyFur), part);
        }
        return new DrawingOptions { Only = [group], Hidden = without, Shown = markings, Tints = colours };
    }

    private sealed class Colours : Dictionary<string, Colour>
    {
        /// <summary>
        /// Returns itself so that calls can be chained. A part named twice keeps the last colour,
        /// where the dictionary's own Add would throw.
        /// </summary>
        public Colours Add(Colour colour, params ReadOnlySpan<string> parts)
        {
            foreach (var part in parts)
                this[part] = colour;
            return this;
        }
    }
}

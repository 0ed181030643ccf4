/*
 * Stacks tinted pictures into a room and can recolour them later without building them again.
 * Build works from back to front, since later pictures cover earlier ones, and paints at the end.
 * Each tinted picture is remembered with a function that picks its colour from a RoomColours, and
 * Paint runs through that list. Highlights and strings stay out of the list and so keep their
 * colours.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Items;

/// <summary>
/// A little stage with curtains, on which cats are dressed. Its drawings are tinted, so rooms of all colours share sprites.
/// </summary>
internal sealed class CatRoom : Component
{
    private const float c_width = Canvas.Width;
    private const float c_height = 830;
    private const float c_curtainWidth = 542;
    private const float c_stringWidth = 4;
    private const float c_pennantSize = 72;

    /// <summary>The part of each drawing that takes a colour; the rest are highlights.</summary>
    private const string c_tinted = "tinted";

    /// <summary>
    /// The same in rooms of all colours, as the string isn't among the painted pictures.
    /// </summary>
    private static readonly Colour s_string = Colour.Html("#B5746F");

    /// <summary>Points along the string of pennants. One hangs from each but the first and the last.</summary>
    private static readonly Vector2[] s_hooks =
        [new(150, 134), new(296, 190), new(418, 206), new(540, 212), new(662, 206), new(784, 190), new(930, 134)];

    /// <summary>
    /// Filled by Add while the room is built. Adding a picture doesn't tint it; that takes a call
    /// of Paint.
    /// </summary>
    private readonly List<(Image Image, Func<RoomColours, Colour> Colour)> m_painted = [];

    public static CatRoom Build(SceneObject parent, RoomColours colours)
    {
        var area = Kit.Area(parent, 0, 0, c_width, c_height, "Room");
        Kit.KeepFacing(area);
        var room = area.Add<CatRoom>();
        // The fourth curtain hangs behind the floor, the other three in front of the floor and the
        // pennants, with number 1 foremost.
        room.AddCurtains(4);
        room.Add(0, 0, c_width, c_height, "ui/room_floor_2", static colours => colours.Wood);
        room.Add(0, 0, c_width, c_height, "ui/room_floor_1", static colours => colours.Rug, hasHighlights: true);
        room.AddPennants();
        for (var i = 3; i > 0; i--)
            room.AddCurtains(i);
        room.Paint(colours);
        return room;
    }

    /// <summary>The round rug without the room. Place and scale are those that the whole room would have.</summary>
    public static void AddRug(SceneObject parent, float x, float y, float scale) =>
        Kit.Picture(parent, x, y, c_width * scale, c_height * scale, "ui/room_floor_1", RoomColours.Player.Rug);

    public void Paint(RoomColours colours)
    {
        foreach (var (image, colour) in m_painted)
            image.Colour = colour(colours);
    }

    /// <summary>
    /// Numbers start at 1 but the colours at 0, so Build, which goes up to 4, needs at least four
    /// curtain colours.
    /// </summary>
    private void AddCurtains(int number)
    {
        for (var x = 0f; x < c_width; x += c_width - c_curtainWidth)
        {
            var curtain = Kit.Area(Object, x, 0, c_curtainWidth, c_height, $"Curtain{number}");
            Add(0, 0, c_curtainWidth, c_height, $"ui/room_curtain_{number}", colours => colours.Curtains[number - 1], number == 1, curtain);
            // A negative scale mirrors a curtain that doesn't start at the left edge, so the same
            // drawing can be used there.
            curtain.Transform.LocalScale = new Vector2(x > 0 ? -1 : 1, 1);
        }
    }

    private void AddPennants()
    {
        for (var i = 1; i < s_hooks.Length; i++)
        {
            var (from, to) = (s_hooks[i - 1], s_hooks[i]);
            var (middle, way) = ((from + to) / 2, to - from);
            // A flat strip, centred between two hooks and as long as their distance. From (150,
            // 134) to (296, 190) it is about 156 long around (223, 162).
            var piece = Kit.Area(
                Object, middle.X - way.Length() / 2, middle.Y - c_stringWidth / 2, way.Length(), c_stringWidth, "String");
            // Y grows downwards here, hence the minus: that same stretch falls by 56 over 146 and
            // is turned by about -21 degrees.
            piece.Transform.LocalRotation = -MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
            piece.Add<Image>().Colour = s_string;
        }
        foreach (var hook in s_hooks[1..^1])
        {
            // Starts 12 above the hook, and is added after the strings, so that its upper edge
            // covers them.
            Add(hook.X - c_pennantSize / 2, hook.Y - 12, c_pennantSize, c_pennantSize, "ui/room_pennant",
                static colours => colours.Pennant, hasHighlights: true);
        }
    }

    private void Add(float x, float y, float width, float height, string drawing,
        Func<RoomColours, Colour> colour, bool hasHighlights = false, SceneObject? parent = null)
    {
        var picture = Kit.Picture(parent ?? Object, x, y, width, height, drawing);
        m_painted.Add((picture, colour));
        if (!hasHighlights)
            return;
        // The same drawing again without its tinted part, exactly over the first picture. It isn't
        // added to the list, so the highlights survive every repainting.
        var highlights = Kit.Picture(parent ?? Object, x, y, width, height, drawing);
        highlights.Sprite = Stage.Art.Get(drawing, new DrawingOptions { Hidden = [c_tinted] });
    }
}

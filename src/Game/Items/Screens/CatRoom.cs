using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Items;

/// <summary>The dressing room of the player's cat: a little stage with curtains.</summary>
internal static class CatRoom
{
    private const float c_width = Canvas.Width;
    private const float c_height = 830;
    private const float c_curtainWidth = 542;
    private const float c_stringWidth = 4;
    private const float c_pennantSize = 72;

    private static readonly Colour s_string = Colour.Html("#B5746F");
    private static readonly Colour s_pennant = Colour.Html("#FFC42E");
    private static readonly Colour s_wood = Colour.Html("#F0B98A");
    private static readonly Colour s_rug = Colour.Html("#FF9DB3");

    /// <summary>From the front to the wall.</summary>
    private static readonly Colour[] s_curtains =
        [Colour.Html("#FF7A88"), Colour.Html("#FF9DB3"), Colour.Html("#FFB9C4"), Colour.Html("#FFE3C4")];

    /// <summary>Where the string hangs; all places but the ends carry a pennant.</summary>
    private static readonly Vector2[] s_hooks =
        [new(150, 134), new(296, 190), new(418, 206), new(540, 212), new(662, 206), new(784, 190), new(930, 134)];

    public static void Build(SceneObject parent)
    {
        var room = Kit.Area(parent, 0, 0, c_width, c_height, "Room");
        Kit.KeepFacing(room);
        AddCurtains(room, 4);
        Kit.Picture(room, 0, 0, c_width, c_height, "ui/room_floor_2", s_wood);
        AddRug(room, 0, 0, 1);
        AddPennants(room);
        for (var i = 3; i > 0; i--)
            AddCurtains(room, i);
    }

    /// <summary>A round rug. The place is that of a whole room around it, drawn at that scale.</summary>
    public static void AddRug(SceneObject parent, float x, float y, float scale) =>
        Kit.Picture(parent, x, y, c_width * scale, c_height * scale, "ui/room_floor_1", s_rug);

    private static void AddCurtains(SceneObject room, int number)
    {
        for (var x = 0f; x < c_width; x += c_width - c_curtainWidth)
        {
            var curtain = Kit.Picture(
                room, x, 0, c_curtainWidth, c_height, $"ui/room_curtain_{number}", s_curtains[number - 1]);
            curtain.Transform.LocalScale = new Vector2(x > 0 ? -1 : 1, 1);
        }
    }

    private static void AddPennants(SceneObject room)
    {
        for (var i = 1; i < s_hooks.Length; i++)
        {
            var (from, to) = (s_hooks[i - 1], s_hooks[i]);
            var (middle, way) = ((from + to) / 2, to - from);
            var piece = Kit.Area(
                room, middle.X - way.Length() / 2, middle.Y - c_stringWidth / 2, way.Length(), c_stringWidth, "String");
            piece.Transform.LocalRotation = -MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
            piece.Add<Image>().Colour = s_string;
        }
        foreach (var hook in s_hooks[1..^1])
            Kit.Picture(room, hook.X - c_pennantSize / 2, hook.Y - 12, c_pennantSize, c_pennantSize, "ui/room_pennant", s_pennant);
    }
}

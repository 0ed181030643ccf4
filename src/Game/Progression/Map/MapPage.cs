using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>The scenery of a page: a strip of each district, and the road through them.</summary>
internal static class MapPage
{
    public const float Top = 190;

    private const float c_stripHeight = 346;
    private const float c_backdropRise = 268;
    private const float c_wallTop = 222;
    private const float c_plate = 250;
    private const int c_lowest = 4;

    /// <summary>The road's drawing between two plates, with its margins.</summary>
    private static readonly Vector2 s_road = new(560, 366);
    private const float c_roadMargin = 40;
    private const float c_bend = 150;

    /// <summary>Where the plate of a strip lies; the first strip is the uppermost and furthest.</summary>
    public static Vector2 Plate(int strip) => new(strip % 2 == 0 ? 300 : 780, Top + c_stripHeight * strip + c_plate);

    /// <summary>Where the strip's reward stands: on the plate, but in the lowest strip clear of the edge and the tower button.</summary>
    public static Vector2 Place(int strip) => Plate(strip) + (strip == c_lowest ? new Vector2(20, -40) : Vector2.Zero);

    public static void AddStrip(SceneObject parent, int strip, ProgressionTheme? theme)
    {
        var area = Kit.Area(parent, 0, Top + c_stripHeight * strip, Canvas.Width, c_stripHeight, "District");
        area.Add<RectMask>();
        var sky = Kit.Fill(area, "Sky").Add<Image>();
        sky.Colour = theme?.SkyboxTintColour ?? Colour.White;
        sky.IsRaycastTarget = false;
        var folder = ThemeFolders.Of(theme);
        AddDrawing(area, $"{folder}/backdrop", -c_backdropRise);
        AddDrawing(area, $"{folder}/wall_0", c_wallTop);
    }

    /// <summary>The road from a strip's plate up to the next one.</summary>
    public static void AddRoad(SceneObject parent, int strip)
    {
        var plate = Plate(strip);
        var runsLeft = plate.X > Canvas.Width / 2;
        var x = runsLeft ? plate.X - s_road.X + c_roadMargin : plate.X - c_roadMargin;
        var road = Kit.Picture(parent, x, plate.Y - c_stripHeight - 10, s_road.X, s_road.Y, "ui/map_road");
        road.Transform.LocalScale = new Vector2(runsLeft ? -1 : 1, 1);
    }

    /// <summary>A point of that road; 0 is the strip's own plate and 1 the next.</summary>
    public static Vector2 RoadAt(int strip, float way)
    {
        var (from, to, left) = (Plate(strip), Plate(strip - 1), 1 - way);
        var bend = new Vector2(0, c_bend);
        return left * left * left * from + 3 * left * left * way * (from - bend)
            + 3 * left * way * way * (to + bend) + way * way * way * to;
    }

    private static void AddDrawing(SceneObject strip, string drawing, float y)
    {
        var size = strip.Stage.Art.SizeOf(drawing);
        Kit.Picture(strip, 0, y, size.X, size.Y, drawing);
    }
}

using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Draws a sprite into a mesh in more than one piece.</summary>
internal static class SpriteMeshes
{
    private const int MostTiles = 4096;

    /// <summary>Nine cells; the outer ones keep their size as long as there is room for them.</summary>
    public static void AddSliced(
        Mesh mesh, Rect area, Sprite sprite, Colour32 colour, float unitsPerPixel, bool hasCentre)
    {
        var border = sprite.Border * unitsPerPixel;
        var padding = sprite.Padding * unitsPerPixel;
        var room = new Vector2(
            Math.Min(1, area.Width / Math.Max(border.X + border.Z, 0.001f)),
            Math.Min(1, area.Height / Math.Max(border.Y + border.W, 0.001f)));
        var fit = new Vector4(room, room.X, room.Y);
        border *= fit;
        padding *= fit;

        var (outer, inner) = (sprite.OuterUv, sprite.InnerUv);
        Span<float> x = [area.X + padding.X, area.X + border.X, area.XMax - border.Z, area.XMax - padding.Z];
        Span<float> y = [area.Y + padding.Y, area.Y + border.Y, area.YMax - border.W, area.YMax - padding.W];
        Span<float> u = [outer.X, inner.X, inner.XMax, outer.XMax];
        Span<float> v = [outer.Y, inner.Y, inner.YMax, outer.YMax];
        for (var column = 0; column < 3; column++)
        {
            for (var row = 0; row < 3; row++)
            {
                if (column == 1 && row == 1 && !hasCentre)
                    continue;
                var place = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (place.Width > 0 && place.Height > 0)
                    mesh.AddQuad(place, new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]), colour);
            }
        }
    }

    /// <summary>Whole sprites side by side; those at the far edges are cut.</summary>
    public static void AddTiled(Mesh mesh, Rect area, Sprite sprite, Colour32 colour, float unitsPerPixel)
    {
        var tile = sprite.Size * unitsPerPixel;
        var columns = MathF.Ceiling(area.Width / tile.X);
        var rows = MathF.Ceiling(area.Height / tile.Y);
        if (columns * rows is not (> 0 and <= MostTiles))
        {
            mesh.AddQuad(sprite.DrawnPart(area), sprite.OuterUv, colour);
            return;
        }

        var uv = sprite.OuterUv;
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var whole = sprite.DrawnPart(new Rect(area.Min + new Vector2(column, row) * tile, tile));
                var shown = whole.Intersect(area);
                if (shown.Width > 0 && shown.Height > 0)
                    mesh.AddQuad(shown, new Rect(uv.Min, uv.Size * shown.Size / whole.Size), colour);
            }
        }
    }
}

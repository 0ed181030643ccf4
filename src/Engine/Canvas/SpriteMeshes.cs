using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Draws a sprite into a mesh in more than one piece.</summary>
internal static class SpriteMeshes
{
    private const int c_mostTiles = 4096;

    /// <summary>Whole sprites side by side; those at the far edges are cut.</summary>
    public static void AddTiled(Mesh mesh, Rect area, Sprite sprite, Colour32 colour, float unitsPerPixel)
    {
        var tile = sprite.Size * unitsPerPixel;
        var columns = MathF.Ceiling(area.Width / tile.X);
        var rows = MathF.Ceiling(area.Height / tile.Y);
        if (columns * rows is not (> 0 and <= c_mostTiles))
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

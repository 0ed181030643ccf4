using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Finds quads whose texture pixels match the target's: they look the same without filtering, which costs a third less.</summary>
internal static class PixelMatch
{
    private const float c_tolerance = 0.02f;

    /// <summary>Whether a draw is one upright quad whose texture pixels fall on pixels of the target.</summary>
    public static bool IsExact(DrawList list, in DrawCommand command, in Matrix3x2 toScreen, Vector2 targetSize)
    {
        if (command.IndexCount != 6)
            return false;
        var corners = list.Vertices.Slice(list.Indices[command.FirstIndex], 4);
        if (corners[0].Position.X != corners[1].Position.X || corners[1].Position.Y != corners[2].Position.Y)
            return false;
        var (matrix, texture) = (command.View * toScreen, command.Texture.Size);
        return IsWhole(Shift(corners[0])) && Vector2.DistanceSquared(Shift(corners[0]), Shift(corners[2])) < c_tolerance * c_tolerance;

        Vector2 Shift(in Vertex corner) =>
            (Vector2.Transform(corner.Position, matrix) + Vector2.One) / 2 * targetSize - corner.Uv0 * texture;
    }

    private static bool IsWhole(Vector2 shift) =>
        Math.Abs(shift.X - MathF.Round(shift.X)) < c_tolerance && Math.Abs(shift.Y - MathF.Round(shift.Y)) < c_tolerance;
}

using System.Numerics;

namespace CrumbClub.Engine.Tests;

/// <summary>Reads from a drawn picture what lies where, without a graphics card.</summary>
internal static class Pictures
{
    /// <summary>Colours of the quads from back to front, each by its first corner.</summary>
    public static Colour32[] QuadColours(this DrawList picture)
    {
        var colours = new Colour32[picture.VertexCount / 4];
        for (var i = 0; i < colours.Length; i++)
            colours[i] = picture.Vertices[i * 4].Colour;
        return colours;
    }

    /// <summary>Lower left and upper right corner of a quad.</summary>
    public static Rect Quad(this DrawList picture, int index)
    {
        var corners = picture.Vertices.Slice(index * 4, 4);
        var (min, max) = (corners[0].Position, corners[0].Position);
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, corner.Position), Vector2.Max(max, corner.Position));
        return Rect.FromCorners(min, max);
    }
}

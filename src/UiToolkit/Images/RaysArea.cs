/*
 * Builds a mesh of twelve separate rays around the middle of the area and fades them through their
 * vertex colours. FillMesh gives each ray nine vertices and joins them by index, so the order of
 * its Add calls and the corner numbers must change together.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Rays of light from the middle of an area that fade towards its edges, sharp at any size.</summary>
public sealed class RaysArea : Graphic
{
    private const int c_rays = 12;
    /// <summary>
    /// Half a ray's angle, 7.5 degrees: each ray takes 15 of its 30 degrees and leaves a gap as
    /// wide.
    /// </summary>
    private const float c_halfWidth = MathF.PI / c_rays / 2;

    /// <summary>The share of a ray's length from which it fades.</summary>
    private const float c_bright = 0.2f;

    /// <summary>How softly each ray ends at its sides.</summary>
    private const float c_soft = 2.5f;

    protected override void FillMesh(Mesh mesh)
    {
        var area = Rect.Rect;
        var (middle, length) = (area.Centre, area.Width / 2);
        var clear = Colour with { A = 0 };
        for (var i = 0; i < c_rays; i++)
        {
            var angle = MathF.Tau * i / c_rays;
            var (left, right) = (Towards(angle + c_halfWidth), Towards(angle - c_halfWidth));
            // These point away from the ray at right angles to its sides, and are lengths in local
            // units, not shares of the ray.
            var (beyondLeft, beyondRight) = (c_soft * new Vector2(-left.Y, left.X), c_soft * new Vector2(right.Y, -right.X));
            var first = mesh.AddVertex(new Vertex(middle, Colour, Vector2.Zero));
            Add(left * c_bright * length, Colour);
            Add(right * c_bright * length, Colour);
            Add(left * length, clear);
            Add(right * length, clear);
            Add(beyondLeft, clear);
            Add(left * c_bright * length + beyondLeft, clear);
            Add(beyondRight, clear);
            Add(right * c_bright * length + beyondRight, clear);
            // Corners 0 to 2 form the bright core, 3 and 4 the clear tip, and 5 to 8 the soft
            // rims, which narrow to nothing at the tip.
            AddTriangles(first, 0, 1, 2, 1, 3, 4, 1, 4, 2, 0, 5, 6, 0, 6, 1, 1, 6, 3, 0, 8, 7, 0, 2, 8, 2, 4, 8);
        }

        void Add(Vector2 place, Colour colour) => mesh.AddVertex(new Vertex(middle + place, colour, Vector2.Zero));

        void AddTriangles(int first, params ReadOnlySpan<int> corners)
        {
            for (var i = 0; i < corners.Length; i += 3)
                mesh.AddTriangle(first + corners[i], first + corners[i + 1], first + corners[i + 2]);
        }
    }

    private static Vector2 Towards(float angle)
    {
        var (sine, cosine) = MathF.SinCos(angle);
        return new Vector2(cosine, sine);
    }
}

using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A plain area with round corners, whose mesh ends where the area does: holes and masks take its very shape.</summary>
public sealed class RoundedArea : Graphic
{
    /// <summary>Enough for corners that fill half the screen.</summary>
    private const int c_steps = 16;

    private float m_radius;

    /// <summary>Of the corners; less where the area is too small for it.</summary>
    public float Radius
    {
        get => m_radius;
        set
        {
            if (m_radius == value)
                return;
            m_radius = value;
            MarkVerticesDirty();
        }
    }

    protected override void FillMesh(Mesh mesh)
    {
        var area = PixelAdjustedRect;
        var radius = Math.Clamp(m_radius, 0, Math.Min(area.Width, area.Height) / 2);
        var inner = area.Grow(-radius);
        var centre = mesh.AddVertex(new Vertex(area.Centre, Colour, Vector2.Zero));
        var first = centre + 1;
        AddCorner(inner.Max, 0);
        AddCorner(new Vector2(inner.X, inner.YMax), 1);
        AddCorner(inner.Min, 2);
        AddCorner(new Vector2(inner.XMax, inner.Y), 3);
        for (var i = first; i < mesh.VertexCount; i++)
            mesh.AddTriangle(centre, i, i + 1 < mesh.VertexCount ? i + 1 : first);

        void AddCorner(Vector2 middle, int quarter)
        {
            for (var i = 0; i <= c_steps; i++)
            {
                var (sine, cosine) = MathF.SinCos((quarter + (float)i / c_steps) * MathF.PI / 2);
                mesh.AddVertex(new Vertex(middle + new Vector2(cosine, sine) * radius, Colour, Vector2.Zero));
            }
        }
    }
}

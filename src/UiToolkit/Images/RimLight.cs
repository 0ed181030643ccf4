using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A gleam on the rim of a rounded area, as from a lamp that passes by.</summary>
public sealed class RimLight : Graphic
{
    private const int c_cornerSteps = 6;
    private const int c_sideSteps = 10;

    /// <summary>How far it shines to each side, as a share of the area's width.</summary>
    private const float c_reach = 0.4f;

    /// <summary>Vertex rows across the rim: depth as a share of its width, and brightness, which fades out at both edges.</summary>
    private static readonly (float Depth, float Light)[] s_rows = [(0, 0), (0.15f, 1), (0.85f, 1), (1, 0)];

    private float m_way = 0.5f;

    /// <summary>The radius of the area's corners. It must be greater than <see cref="Width"/>.</summary>
    public float Radius { get; set; }

    /// <summary>How wide the rim is, inwards.</summary>
    public float Width { get; set; }

    /// <summary>Where the lamp is, from 0 at the left to 1 at the right.</summary>
    public float Way
    {
        get => m_way;
        set
        {
            if (m_way == value)
                return;
            m_way = value;
            MarkVerticesDirty();
        }
    }

    protected override void FillMesh(Mesh mesh)
    {
        var area = Rect.Rect;
        var inner = area.Grow(-Radius);
        ReadOnlySpan<Vector2> middles =
            [inner.Max, new(inner.X, inner.YMax), inner.Min, new(inner.XMax, inner.Y), inner.Max];
        for (var corner = 0; corner < 4; corner++)
        {
            for (var i = 0; i <= c_cornerSteps; i++)
                Add(middles[corner], corner + (float)i / c_cornerSteps);
            for (var i = 1; i < c_sideSteps; i++)
                Add(Vector2.Lerp(middles[corner], middles[corner + 1], (float)i / c_sideSteps), corner + 1);
        }

        var count = mesh.VertexCount;
        for (var i = 0; i < count; i += s_rows.Length)
        {
            var next = (i + s_rows.Length) % count;
            if (mesh.Vertices[i + 1].Colour.A == 0 && mesh.Vertices[next + 1].Colour.A == 0)
                continue;
            for (var row = 0; row < s_rows.Length - 1; row++)
            {
                mesh.AddTriangle(i + row, i + row + 1, next + row + 1);
                mesh.AddTriangle(next + row + 1, next + row, i + row);
            }
        }

        void Add(Vector2 middle, float quarter)
        {
            var (sine, cosine) = MathF.SinCos(quarter * MathF.PI / 2);
            var outwards = new Vector2(cosine, sine);
            var place = middle + outwards * Radius;
            // The light is slanted: it reaches the lower edge later than the upper one.
            var along = (place.X - area.X - (place.Y - area.Centre.Y) / 2) / area.Width;
            var light = Math.Max(0, 1 - Math.Abs(along - m_way) / c_reach);
            light *= light * (3 - 2 * light);
            foreach (var (depth, share) in s_rows)
                mesh.AddVertex(new Vertex(place - outwards * Width * depth, Colour with { A = Colour.A * light * share }, Vector2.Zero));
        }
    }
}

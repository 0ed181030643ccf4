using System.Numerics;

namespace CrumbClub.UiToolkit;

/// <summary>
/// For each cell of a sliced mask: its place, its part of the texture and how often that repeats. A cell's number is the
/// sum of one for its column (0, 1 or 5) and one for its row (0, 2 or 10); the others have no area.
/// </summary>
internal sealed class SlicedTiledBorders
{
    public const int MAX_VARIANTS = 16;

    private const float c_leastSquaredSize = 1e-10f;

    private static readonly Vector2[] s_corners = [new(0, 0), new(0, 1), new(1, 0), new(1, 1)];

    /// <summary>Lower left and upper right place in the texture.</summary>
    public Vector4[] Uv { get; } = new Vector4[MAX_VARIANTS];

    /// <summary>Lower left corner and size in the mask's space.</summary>
    public Vector4[] Places { get; } = new Vector4[MAX_VARIANTS];

    public Vector4[] Repeats { get; } = new Vector4[MAX_VARIANTS];

    public void Calculate(SingleMaskParameters mask)
    {
        var (r0, r1) = (Mathr.Min(mask.MaskRect), Mathr.Max(mask.MaskRect));
        var (b0, b1) = (Mathr.Min(mask.MaskBorder), Mathr.Max(mask.MaskBorder));
        var (u0, u1) = (Mathr.Min(mask.MaskRectUv), Mathr.Max(mask.MaskRectUv));
        var (c0, c1) = (Mathr.Min(mask.MaskBorderUv), Mathr.Max(mask.MaskBorderUv));
        foreach (var a in s_corners)
        {
            foreach (var b in s_corners)
            {
                var (start, middle, end) = ((Vector2.One - a) * (Vector2.One - b), a * (Vector2.One - b), a * b);
                var place = r0 * start + b0 * middle + b1 * end;
                var size = b0 * start + b1 * middle + r1 * end - place;
                var (from, to) = (u0 * start + c0 * middle + c1 * end, c0 * start + c1 * middle + u1 * end);
                if (size.LengthSquared() < c_leastSquaredSize)
                    (size, to) = (Vector2.One, from);

                var index = (int)(a.X + 2 * a.Y + 4 * b.X + 8 * b.Y);
                Uv[index] = new Vector4(from, to.X, to.Y);
                Places[index] = new Vector4(place, size.X, size.Y);
                Repeats[index] = mask.BorderMode == BorderMode.Tiled
                    ? new Vector4(middle * mask.TileRepeat, 0, 0)
                    : Vector4.One;
            }
        }
    }
}

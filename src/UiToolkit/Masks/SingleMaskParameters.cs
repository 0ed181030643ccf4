using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Where one soft mask lies and which part of which texture covers it. Rectangles are kept as their left, bottom, right
/// and top edges, those of places in the mask's own space.
/// </summary>
internal sealed class SingleMaskParameters
{
    public Texture? Texture { get; set; }

    public BorderMode BorderMode { get; set; }

    public bool InvertOutsides { get; set; }

    public Matrix3x2 WorldToMask { get; set; }

    public Vector4 MaskRect { get; set; }

    /// <summary>The part inside the borders.</summary>
    public Vector4 MaskBorder { get; set; }

    public Vector4 MaskRectUv { get; set; }

    public Vector4 MaskBorderUv { get; set; }

    /// <summary>How often the part inside the borders shows its picture.</summary>
    public Vector2 TileRepeat { get; set; }

    /// <summary>Where in the world the mask changes nothing; empty if that isn't known.</summary>
    public Rect OpaqueArea { get; set; }

    public SlicedTiledBorders Borders { get; } = new();
}

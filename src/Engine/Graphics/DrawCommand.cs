using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A run of triangles that the card draws in one go.</summary>
internal record struct DrawCommand(
    Material Material, Texture Texture, Rect? Clip, Matrix3x2 View, int FirstIndex, int IndexCount)
{
    /// <summary>An area of the canvas that it leaves wholly opaque.</summary>
    public Rect? Cover { get; set; }
}

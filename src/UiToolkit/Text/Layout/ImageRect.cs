using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>An image of a laid out text.</summary>
/// <param name="CharIndex">Its place among the text's letters and images.</param>
/// <param name="Colour">The colour of the text around it.</param>
public readonly record struct ImageRect(Sprite Image, SpriteMeshInfo MeshInfo, int CharIndex, Colour32 Colour)
{
    internal ImageRect MovedBy(Vector2 distance) =>
        this with { MeshInfo = MeshInfo with { Offset = MeshInfo.Offset + distance } };
}

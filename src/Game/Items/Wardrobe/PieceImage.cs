using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>
/// The part of a drawing that isn't empty, as large as fits. Where that part lies is only known once the drawing's pixels
/// are made, so it finds its place when it is first shown, and nobody waits for them.
/// </summary>
public sealed class PieceImage : Image
{
    /// <summary>Places the piece on the lower edge of its area instead of in the middle.</summary>
    public bool Stands { get; set; }

    protected override void FillMesh(Mesh mesh)
    {
        if (ActiveSprite is not { } sprite)
            return;
        var area = PixelAdjustedRect;
        var seen = sprite.DrawnPart(new Rect(Vector2.Zero, sprite.Size));
        var size = seen.Size * Math.Min(area.Width / seen.Width, area.Height / seen.Height);
        var corner = area.Centre - size / 2;
        mesh.AddQuad(new Rect(Stands ? corner with { Y = area.Y } : corner, size), sprite.OuterUv, Colour);
    }
}

using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// An image whose middle can keep its own size while the edges take all the room that is left.
/// The pointer can pass through where the picture is clear.
/// </summary>
public sealed class ImageSlicedExtended : Image
{
    private KeptCentre m_keptCentre;
    private Vector2 m_keptCentrePosition = new(0.5f);

    public KeptCentre KeptCentre
    {
        get => m_keptCentre;
        set
        {
            if (SetPropertyUtility.SetStruct(ref m_keptCentre, value))
                MarkVerticesDirty();
        }
    }

    /// <summary>Which share of the free room lies left of the kept middle, and which below it.</summary>
    public Vector2 KeptCentrePosition
    {
        get => m_keptCentrePosition;
        set
        {
            if (SetPropertyUtility.SetStruct(ref m_keptCentrePosition, value))
                MarkVerticesDirty();
        }
    }

    /// <summary>How opaque the picture must be to be hit by the pointer; at 0 its whole area is.</summary>
    public float HitThreshold { get; set; }

    public override bool IsHitAt(Vector2 point) =>
        base.IsHitAt(point) && SpriteHits.IsOpaqueAt(this, Transform.WorldToLocal(point), UnitsPerPixel * BorderScale, HitThreshold);

    protected override void FillMesh(Mesh mesh)
    {
        if (m_keptCentre == KeptCentre.None || Type != ImageType.Sliced || ActiveSprite is not { HasBorder: true } sprite)
        {
            base.FillMesh(mesh);
            return;
        }

        var area = PixelAdjustedRect;
        var unitsPerPixel = UnitsPerPixel * BorderScale;
        var borders = NineSlice.Fit(Borders(sprite, area.Size, unitsPerPixel), area.Size);
        new NineSlice(area, sprite, borders, unitsPerPixel).AddTo(mesh, Colour, FillsCentre);
    }

    private Vector4 Borders(Sprite sprite, Vector2 size, float unitsPerPixel)
    {
        var own = sprite.Border;
        var borders = own * unitsPerPixel;
        var free = size - (sprite.Size - new Vector2(own.X + own.Z, own.Y + own.W)) * unitsPerPixel;
        var low = free * m_keptCentrePosition;
        if (m_keptCentre.HasFlag(KeptCentre.Horizontal))
            (borders.X, borders.Z) = (low.X, free.X - low.X);
        if (m_keptCentre.HasFlag(KeptCentre.Vertical))
            (borders.Y, borders.W) = (low.Y, free.Y - low.Y);
        return borders;
    }
}

using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// An image whose middle can keep its own size while the edges take all the room that is left.
/// The pointer can pass through where the picture is clear.
/// </summary>
public sealed class ImageSlicedExtended : Image
{
    private Sprite? m_overrideSprite;
    private SlicedKeepCenterSize m_keepCenterSize;
    private float m_keepCenterPositionX = 0.5f;
    private float m_keepCenterPositionY = 0.5f;

    /// <summary>Shown instead of the sprite while there is one. Reads as the sprite that is shown.</summary>
    public Sprite? OverrideSprite
    {
        get => ActiveSprite;
        set
        {
            if (SetPropertyUtility.SetClass(ref m_overrideSprite, value))
                MarkAllDirty();
        }
    }

    public override Sprite? ActiveSprite => m_overrideSprite != null ? m_overrideSprite : base.ActiveSprite;

    public SlicedKeepCenterSize KeepCenterSize
    {
        get => m_keepCenterSize;
        set => Set(ref m_keepCenterSize, value);
    }

    /// <summary>Which share of the free room lies left of the kept middle.</summary>
    public float KeepCenterPositionX
    {
        get => m_keepCenterPositionX;
        set => Set(ref m_keepCenterPositionX, value);
    }

    /// <summary>Which share of the free room lies below the kept middle.</summary>
    public float KeepCenterPositionY
    {
        get => m_keepCenterPositionY;
        set => Set(ref m_keepCenterPositionY, value);
    }

    /// <summary>How opaque the picture must be to be hit by the pointer; at 0 its whole area is.</summary>
    public float AlphaHitTestMinimumThreshold { get; set; }

    /// <summary>The same, told as how clear the picture may be.</summary>
    public float EventAlphaThreshold
    {
        get => 1 - AlphaHitTestMinimumThreshold;
        set => AlphaHitTestMinimumThreshold = 1 - value;
    }

    /// <summary>Gives the image the size of its sprite, and anchors that keep it.</summary>
    public void SetNativeSize()
    {
        if (ActiveSprite is not { } sprite)
            return;
        Rect.AnchorMax = Rect.AnchorMin;
        Rect.SizeDelta = sprite.Size * UnitsPerPixel;
        MarkAllDirty();
    }

    public override bool IsHitAt(Vector2 point) =>
        base.IsHitAt(point) && SpriteHits.IsOpaqueAt(this, Transform.WorldToLocal(point), UnitsPerPixel * BorderScale, AlphaHitTestMinimumThreshold);

    protected override void FillMesh(Mesh mesh)
    {
        if (m_keepCenterSize == SlicedKeepCenterSize.None || Type != ImageType.Sliced || ActiveSprite is not { HasBorder: true } sprite)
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
        var low = free * new Vector2(m_keepCenterPositionX, m_keepCenterPositionY);
        if (m_keepCenterSize.HasFlag(SlicedKeepCenterSize.KeepHorizontal))
            (borders.X, borders.Z) = (low.X, free.X - low.X);
        if (m_keepCenterSize.HasFlag(SlicedKeepCenterSize.KeepVertical))
            (borders.Y, borders.W) = (low.Y, free.Y - low.Y);
        return borders;
    }

    private void Set<T>(ref T current, T value)
    {
        if (SetPropertyUtility.SetStruct(ref current, value))
            MarkVerticesDirty();
    }
}

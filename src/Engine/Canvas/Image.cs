/*
 * Builds the mesh of a rectangular graphic, either from a sprite or from a plain coloured area,
 * and reports the size it would like to the layout. Property setters store a value and mark the
 * vertices dirty only when it really changed; FillMesh then reads the fields and picks one way of
 * drawing by type. The preferred size comes from the same sprite and scale fields, so it needs no
 * step of its own before a layout reads it.
 */
using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A sprite on a canvas; without one, a plain rectangle.</summary>
public class Image : Graphic, ILayoutElement
{
    private Sprite? m_sprite;
    private ImageType m_type;
    private bool m_preservesAspect;
    /// <summary>
    /// Read only for sliced images, where it is handed to the nine-slice.
    /// </summary>
    private bool m_fillsCentre = true;
    private float m_borderScale = 1;
    private FillMethod m_fillMethod;
    private Edge m_fillOrigin;
    private float m_fillAmount = 1;
    private bool m_fillsClockwise = true;

    public Sprite? Sprite
    {
        get => m_sprite;
        set
        {
            // Compares references, so that replacing a destroyed sprite with null still counts as
            // a change.
            if (ReferenceEquals(m_sprite, value))
                return;
            m_sprite = value;
            // A new sprite can change texture, mesh and preferred size together, so marking the
            // vertices alone would not do.
            MarkAllDirty();
        }
    }

    /// <summary>The sprite, unless it was destroyed.</summary>
    public virtual Sprite? ActiveSprite => m_sprite != null ? m_sprite : null;

    public ImageType Type
    {
        get => m_type;
        set
        {
            // The preferred size depends on the type, since a sliced image asks only for its
            // borders, so a real change must reach the layout as well as the mesh.
            if (Set(ref m_type, value))
                MarkLayoutDirty();
        }
    }

    /// <summary>A simple or filled image keeps its proportions and stands at the pivot of its area.</summary>
    public bool PreservesAspect
    {
        get => m_preservesAspect;
        set => Set(ref m_preservesAspect, value);
    }

    /// <summary>Whether a sliced image has a middle.</summary>
    public bool FillsCentre
    {
        get => m_fillsCentre;
        set => Set(ref m_fillsCentre, value);
    }

    /// <summary>Draws the edges of a sliced image, or the tiles, larger or smaller than they are.</summary>
    public float BorderScale
    {
        get => m_borderScale;
        set => Set(ref m_borderScale, value);
    }

    public FillMethod FillMethod
    {
        get => m_fillMethod;
        set => Set(ref m_fillMethod, value);
    }

    /// <summary>Where the filling starts.</summary>
    public Edge FillOrigin
    {
        get => m_fillOrigin;
        set => Set(ref m_fillOrigin, value);
    }

    /// <summary>The share that is shown, from 0 to 1.</summary>
    public float FillAmount
    {
        get => m_fillAmount;
        // NaN becomes 0 because Math.Clamp would let it through; other values end up between 0 and
        // 1, so 1.5 is stored as 1.
        set => Set(ref m_fillAmount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1));
    }

    public bool FillsClockwise
    {
        get => m_fillsClockwise;
        set => Set(ref m_fillsClockwise, value);
    }

    public override Texture? MainTexture => ActiveSprite?.Texture;

    public float MinWidth => 0;

    public float PreferredWidth => PreferredSize.X;

    /// <summary>
    /// Negative means no request, so another element on the object can decide even with a lower
    /// priority.
    /// </summary>
    public float FlexibleWidth => -1;

    public float MinHeight => 0;

    public float PreferredHeight => PreferredSize.Y;

    public float FlexibleHeight => -1;

    public int LayoutPriority => 0;

    /// <summary>Canvas units for each of the sprite's pixels.</summary>
    protected float UnitsPerPixel => Canvas.ReferencePixelsPerUnit / (ActiveSprite?.PixelsPerUnit ?? 100);

    /// <summary>
    /// An image without a live sprite has nothing to wait for and counts as at hand.
    /// </summary>
    private protected override bool IsAtHand => ActiveSprite is not { IsAtHand: false };

    private Vector2 PreferredSize
    {
        get
        {
            if (ActiveSprite is not { } sprite)
                return Vector2.Zero;
            var border = sprite.Border * m_borderScale;
            // A sliced image wants just room for its opposite borders, as the middle can shrink to
            // nothing: borders of 10 on each side at one unit per pixel give 20 by 20. The other
            // types want the sprite's full size.
            var size = m_type is ImageType.Sliced ? new Vector2(border.X + border.Z, border.Y + border.W) : sprite.Size;
            return size * UnitsPerPixel;
        }
    }

    public void CalculateLayoutInputHorizontal()
    {
    }

    public void CalculateLayoutInputVertical()
    {
    }

    protected override void FillMesh(Mesh mesh)
    {
        var area = PixelAdjustedRect;
        if (ActiveSprite is not { } sprite)
        {
            var white = new Rect(0, 0, 1, 1);
            if (m_type == ImageType.Filled)
                FilledQuad.Add(mesh, area, area, white, Colour, this);
            else
                mesh.AddQuad(area, white, Colour);
            return;
        }

        switch (m_type)
        {
            // A sliced sprite without borders drops to the default case and is stretched as one
            // quad.
            case ImageType.Sliced when sprite.HasBorder:
                var scale = UnitsPerPixel * m_borderScale;
                // The borders are turned into canvas units first, because the area they must fit
                // is measured in those.
                var border = NineSlice.Fit(sprite.Border * scale, area.Size);
                new NineSlice(area, sprite, border, scale).AddTo(mesh, Colour, m_fillsCentre);
                break;
            case ImageType.Tiled:
                SpriteMeshes.AddTiled(mesh, area, sprite, Colour, UnitsPerPixel * m_borderScale);
                break;
            case ImageType.Filled:
                // The proportions are applied before the filling, so the fill amount refers to the
                // area the sprite really takes up.
                area = Proportioned(area, sprite);
                FilledQuad.Add(mesh, area, sprite.DrawnPart(area), sprite.OuterUv, Colour, this);
                break;
            default:
                mesh.AddQuad(sprite.DrawnPart(Proportioned(area, sprite)), sprite.OuterUv, Colour);
                break;
        }
    }

    private Rect Proportioned(Rect area, Sprite sprite)
    {
        // An empty or inverted area is returned as it is, since it would give a scale of zero or
        // less.
        if (!m_preservesAspect || m_type == ImageType.Sliced || area.Width <= 0 || area.Height <= 0)
            return area;
        // The smaller ratio keeps the whole sprite inside. For a 50 by 50 sprite in 200 by 100 the
        // ratios are 4 and 2, so it becomes 100 by 100; with a pivot of 0.5 the 100 units left
        // over in width put it 50 from the left.
        var scale = Math.Min(area.Width / sprite.Size.X, area.Height / sprite.Size.Y);
        var size = sprite.Size * scale;
        return new Rect(area.Min + (area.Size - size) * Rect.Pivot, size);
    }

    /// <summary>
    /// Returns whether the value changed, so that a setter can mark more than the vertices.
    /// </summary>
    private bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        MarkVerticesDirty();
        return true;
    }
}

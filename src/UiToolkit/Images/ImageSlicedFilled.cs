using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A sliced image shown up to a fill amount, as progress bars are: it is cut, unless it keeps its ends.</summary>
public sealed class ImageSlicedFilled : Image
{
    /// <summary>Below this fill amount nothing is drawn.</summary>
    private const float c_leastFill = 0.001f;

    private Edge m_fillDirection = Edge.Right;

    public ImageSlicedFilled() => Type = ImageType.Sliced;

    /// <summary>The edge that the filling grows towards.</summary>
    public Edge FillDirection
    {
        get => m_fillDirection;
        set
        {
            if (SetPropertyUtility.SetStruct(ref m_fillDirection, value))
                MarkVerticesDirty();
        }
    }

    /// <summary>Ends the filling as the whole picture ends, with its corners, instead of cutting it.</summary>
    public bool KeepsEnds { get; set; }

    /// <summary>How opaque the picture must be to be hit by the pointer; at 0 its whole area is.</summary>
    public float AlphaHitTestMinimumThreshold { get; set; }

    public override bool IsHitAt(Vector2 point)
    {
        if (!base.IsHitAt(point) || AlphaHitTestMinimumThreshold <= 0)
            return base.IsHitAt(point);
        var local = Transform.WorldToLocal(point);
        return Filled(PixelAdjustedRect).Contains(local)
            && SpriteHits.IsOpaqueAt(this, local, UnitsPerPixel * BorderScale, AlphaHitTestMinimumThreshold);
    }

    protected override void FillMesh(Mesh mesh)
    {
        if (ActiveSprite is not { } sprite)
        {
            base.FillMesh(mesh);
            return;
        }

        if (FillAmount < c_leastFill)
            return;

        var area = KeepsEnds ? Filled(PixelAdjustedRect) : PixelAdjustedRect;
        if (!sprite.HasBorder)
        {
            var whole = sprite.DrawnPart(area);
            AddCut(mesh, whole, sprite.OuterUv, KeepsEnds ? whole : Filled(whole));
            return;
        }

        var unitsPerPixel = UnitsPerPixel * BorderScale;
        var slices = new NineSlice(area, sprite, NineSlice.Fit(sprite.Border * unitsPerPixel, area.Size), unitsPerPixel);
        var filled = KeepsEnds ? slices.Area : Filled(slices.Area);
        for (var column = 0; column < 3; column++)
        {
            for (var row = 0; row < 3; row++)
            {
                if (column == 1 && row == 1 && !FillsCentre)
                    continue;
                var (place, uv) = slices.Cell(column, row);
                AddCut(mesh, place, uv, filled);
            }
        }
    }

    private Rect Filled(Rect area)
    {
        var (width, height) = (area.Width * FillAmount, area.Height * FillAmount);
        return m_fillDirection switch
        {
            Edge.Left => area with { X = area.XMax - width, Width = width },
            Edge.Top => area with { Height = height },
            Edge.Bottom => area with { Y = area.YMax - height, Height = height },
            _ => area with { Width = width }
        };
    }

    private void AddCut(Mesh mesh, Rect place, Rect uv, Rect filled)
    {
        var shown = place.Intersect(filled);
        if (shown.Width <= 0 || shown.Height <= 0)
            return;
        var (from, to) = (Mathr.ToVector(place), Mathr.ToVector(uv));
        var shownUv = Engine.Rect.FromCorners(Mathr.Remap(shown.Min, from, to), Mathr.Remap(shown.Max, from, to));
        mesh.AddQuad(shown, shownUv, Colour);
    }
}

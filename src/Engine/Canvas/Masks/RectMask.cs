using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Cuts everything below its object off at its upright rectangle, and keeps the pointer out there.</summary>
public sealed class RectMask : Component, IHitFilter
{
    private Vector4 m_padding;

    /// <summary>Left, bottom, right and top distance by which the rectangle is smaller.</summary>
    public Vector4 Padding
    {
        get => m_padding;
        set
        {
            m_padding = value;
            Stage.MarkPictureChanged();
        }
    }

    /// <summary>The rectangle in the world, cut by the masks above, as of the last picture.</summary>
    internal Rect Clip { get; private set; }

    internal RectMask? Outer { get; set; }

    private Rect Area
    {
        get
        {
            var area = Rect.Rect;
            return Engine.Rect.FromCorners(
                area.Min + new Vector2(m_padding.X, m_padding.Y), area.Max - new Vector2(m_padding.Z, m_padding.W));
        }
    }

    public bool LetsHit(Vector2 point) =>
        Matrix3x2.Invert(Transform.ToWorld, out var inverse) && Area.Contains(Vector2.Transform(point, inverse));

    internal void Refresh()
    {
        var (area, place) = (Area, Transform.ToWorld);
        var (a, b) = (Vector2.Transform(area.Min, place), Vector2.Transform(area.Max, place));
        var (c, d) = (Vector2.Transform(new Vector2(area.X, area.YMax), place), Vector2.Transform(new Vector2(area.XMax, area.Y), place));
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        Clip = Engine.Rect.FromCorners(min, max);
        if (Outer is not null)
            Clip = Clip.Intersect(Outer.Clip);
    }

    protected override void OnEnable() => Stage.MarkTreeChanged();

    protected override void OnDisable() => Stage.MarkTreeChanged();
}

using System.Numerics;

namespace CrumbClub.Engine;

public enum Edge
{
    Left,
    Right,
    Top,
    Bottom
}

/// <summary>
/// The place of something with an area. Its corners hang on the anchors, fractions of the parent's area,
/// so that it moves and stretches with the parent.
/// </summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 s_half = new(0.5f);

    private Vector2 m_anchorMin = s_half;
    private Vector2 m_anchorMax = s_half;
    private Vector2 m_pivot = s_half;
    private Vector2 m_anchoredPosition;
    private Vector2 m_sizeDelta = new(100);
    private Vector2 m_size = new(100);

    internal RectTransform(SceneObject owner) : base(owner)
    {
    }

    public Vector2 AnchorMin
    {
        get => m_anchorMin;
        set
        {
            m_anchorMin = value;
            Recompute();
        }
    }

    public Vector2 AnchorMax
    {
        get => m_anchorMax;
        set
        {
            m_anchorMax = value;
            Recompute();
        }
    }

    /// <summary>The point, as a fraction of the own area, that the position is about.</summary>
    public Vector2 Pivot
    {
        get => m_pivot;
        set
        {
            if (m_pivot == value)
                return;
            m_pivot = value;
            Recompute(areaChanged: true);
        }
    }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => m_anchoredPosition;
        set
        {
            if (m_anchoredPosition == value)
                return;
            m_anchoredPosition = value;
            Recompute();
        }
    }

    /// <summary>How much larger the area is than the one between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => m_sizeDelta;
        set
        {
            if (m_sizeDelta == value)
                return;
            m_sizeDelta = value;
            Recompute();
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => m_anchoredPosition - m_sizeDelta * m_pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => m_anchoredPosition + m_sizeDelta * (Vector2.One - m_pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get => m_size;
        set => SizeDelta = value - ParentSize * (m_anchorMax - m_anchorMin);
    }

    /// <summary>The area in its own space, where the pivot is zero.</summary>
    public Rect Rect => new(-m_pivot * m_size, m_size);

    private RectTransform? ParentRect => Object.Parent?.Transform as RectTransform;

    private Vector2 ParentSize => ParentRect?.m_size ?? Vector2.Zero;

    /// <summary>Hangs the rectangle on four edges of the parent with these distances.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        m_anchorMin = Vector2.Zero;
        m_anchorMax = Vector2.One;
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
    }

    /// <summary>Places it as drawn: distances from the parent's upper left corner, y downwards.</summary>
    public void PlaceFromTop(float x, float y, float width, float height)
    {
        m_anchorMin = m_anchorMax = new Vector2(0, 1);
        SetOffsets(new Vector2(x, -y - height), new Vector2(x + width, -y));
    }

    /// <summary>Fixes the size along one axis and the distance to one edge of the parent.</summary>
    public void SetInsetAndSize(Edge edge, float inset, float size)
    {
        var isVertical = edge is Edge.Top or Edge.Bottom;
        var anchor = edge is Edge.Top or Edge.Right ? 1f : 0f;
        var min = anchor == 0 ? inset : -inset - size;
        var offsetMin = OffsetMin;
        var offsetMax = OffsetMax;
        if (isVertical)
        {
            m_anchorMin.Y = m_anchorMax.Y = anchor;
            SetOffsets(offsetMin with { Y = min }, offsetMax with { Y = min + size });
        }
        else
        {
            m_anchorMin.X = m_anchorMax.X = anchor;
            SetOffsets(offsetMin with { X = min }, offsetMax with { X = min + size });
        }
    }

    /// <summary>Corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector2> corners)
    {
        var rect = Rect;
        corners[0] = LocalToWorld(rect.Min);
        corners[1] = LocalToWorld(new Vector2(rect.X, rect.YMax));
        corners[2] = LocalToWorld(rect.Max);
        corners[3] = LocalToWorld(new Vector2(rect.XMax, rect.Y));
    }

    /// <summary>Whether a point of the world lies on it; never if it is scaled to zero.</summary>
    public bool Covers(Vector2 worldPoint) =>
        Matrix3x2.Invert(ToWorld, out var inverse) && Rect.Contains(Vector2.Transform(worldPoint, inverse));

    private protected override void MovedBy(Vector2 distance) => m_anchoredPosition += distance;

    internal override void ParentChanged() => Recompute();

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        m_sizeDelta = max - min;
        m_anchoredPosition = min + m_sizeDelta * m_pivot;
        Recompute();
    }

    private void Recompute(bool areaChanged = false)
    {
        var parent = ParentRect;
        var parentSize = parent?.m_size ?? Vector2.Zero;
        var size = m_sizeDelta + parentSize * (m_anchorMax - m_anchorMin);
        var anchor = m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot;
        var origin = parent == null ? Vector2.Zero : parentSize * (anchor - parent.m_pivot);
        PlaceAt(origin + m_anchoredPosition);
        if (size == m_size && !areaChanged)
            return;
        m_size = size;
        Object.Stage.MarkPictureChanged();
        // No foreach: a listener may add or remove children.
        for (var i = 0; i < Object.ChildList.Count; i++)
            Object.ChildList[i].Transform.ParentChanged();
        Object.Tell(ObjectNotice.AreaChanged);
    }
}

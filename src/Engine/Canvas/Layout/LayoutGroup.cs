namespace CrumbClub.Engine;

/// <summary>Arranges the active children of its object inside a padding, and wants as much room as they do.</summary>
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutGroup
{
    private List<RectTransform> m_arranged = [];
    private LayoutSize m_width;
    private LayoutSize m_height;
    private Padding m_padding;
    private Alignment m_childAlignment;

    public Padding Padding
    {
        get => m_padding;
        set => Set(ref m_padding, value);
    }

    /// <summary>Where the children stand when they don't fill the area.</summary>
    public Alignment ChildAlignment
    {
        get => m_childAlignment;
        set => Set(ref m_childAlignment, value);
    }

    public float MinWidth => m_width.Min;

    public float PreferredWidth => m_width.Preferred;

    public float FlexibleWidth => m_width.Flexible;

    public float MinHeight => m_height.Min;

    public float PreferredHeight => m_height.Preferred;

    public float FlexibleHeight => m_height.Flexible;

    public int LayoutPriority => 0;

    /// <summary>The children that take part, in order.</summary>
    protected List<RectTransform> Arranged => m_arranged;

    public void CalculateLayoutInputHorizontal()
    {
        m_arranged.Clear();
        foreach (var child in Object.Children)
        {
            if (child.ActiveSelf && child.Transform is RectTransform area && child.Get<LayoutElement>() is not { IgnoresLayout: true })
                m_arranged.Add(area);
        }
        m_width = Measure(Axis.Horizontal);
    }

    public void CalculateLayoutInputVertical() => m_height = Measure(Axis.Vertical);

    public void SetLayoutHorizontal() => Arrange(Axis.Horizontal);

    public void SetLayoutVertical() => Arrange(Axis.Vertical);

    protected internal override void OnCloned() => m_arranged = [];

    /// <summary>What the children want together, padding included.</summary>
    protected abstract LayoutSize Measure(Axis axis);

    /// <summary>Sets the children's places, and perhaps sizes, along one axis.</summary>
    protected abstract void Arrange(Axis axis);

    /// <summary>Where something of that length starts, counted from the left or the top.</summary>
    protected float StartOf(float length, Axis axis)
    {
        var free = LayoutSize.Along(Rect.Size, axis) - m_padding.Sum(axis) - length;
        return m_padding.Before(axis) + free * AlignmentShare(axis);
    }

    /// <summary>0 for left or top, 1 for right or bottom.</summary>
    protected float AlignmentShare(Axis axis) =>
        (axis == Axis.Horizontal ? (int)m_childAlignment % 3 : (int)m_childAlignment / 3) / 2f;

    /// <summary>Places a child by its distance from the left or the top; its size stays unless one is given.</summary>
    protected static void Place(RectTransform child, Axis axis, float start, float? size = null)
    {
        var edge = axis == Axis.Horizontal ? Edge.Left : Edge.Top;
        child.SetInsetAndSize(edge, start, size ?? LayoutSize.Along(child.Size, axis));
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkDirty();
    }

    protected void MarkDirty()
    {
        if (IsActiveAndEnabled)
            Stage.CanvasUpdates.MarkLayout(Object);
    }

    protected override void OnEnable() => MarkDirty();

    protected override void OnDisable() => Stage.CanvasUpdates.MarkLayout(Object);

    protected override void OnChildrenChanged() => MarkDirty();

    protected override void OnParentChanged() => MarkDirty();

    protected override void OnAreaChanged()
    {
        // A layout group on the parent will arrange this one, too.
        if (Object.Parent?.Get<ILayoutGroup>() is not Component { IsActiveAndEnabled: true })
            MarkDirty();
    }
}

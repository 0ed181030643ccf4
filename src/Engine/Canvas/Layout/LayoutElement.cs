/*
 * Holds layout wishes as plain stored values, which LayoutSize weighs against those of the other
 * elements on the object. A changed value marks the object for layout while the component is live,
 * and enabling or disabling it marks the object too, because its wishes then start or cease to
 * count.
 */
namespace CrumbClub.Engine;

/// <summary>Sets by hand how much room its object wants; -1 leaves it to the object's other components.</summary>
public class LayoutElement : Component, ILayoutElement
{
    private bool m_ignoresLayout;
    /// <summary>
    /// Negative sizes are skipped when wishes are compared, so each size can be set alone while the
    /// rest come from other components.
    /// </summary>
    private float m_minWidth = -1;
    private float m_preferredWidth = -1;
    private float m_flexibleWidth = -1;
    private float m_minHeight = -1;
    private float m_preferredHeight = -1;
    private float m_flexibleHeight = -1;
    /// <summary>
    /// Higher than the 0 of images and layout groups, so a size set here beats theirs even when it
    /// is smaller.
    /// </summary>
    private int m_layoutPriority = 1;

    /// <summary>Leaves the object where it is; groups pass it over.</summary>
    public virtual bool IgnoresLayout
    {
        get => m_ignoresLayout;
        set => Set(ref m_ignoresLayout, value);
    }

    public virtual float MinWidth
    {
        get => m_minWidth;
        set => Set(ref m_minWidth, value);
    }

    public virtual float PreferredWidth
    {
        get => m_preferredWidth;
        set => Set(ref m_preferredWidth, value);
    }

    public virtual float FlexibleWidth
    {
        get => m_flexibleWidth;
        set => Set(ref m_flexibleWidth, value);
    }

    public virtual float MinHeight
    {
        get => m_minHeight;
        set => Set(ref m_minHeight, value);
    }

    public virtual float PreferredHeight
    {
        get => m_preferredHeight;
        set => Set(ref m_preferredHeight, value);
    }

    public virtual float FlexibleHeight
    {
        get => m_flexibleHeight;
        set => Set(ref m_flexibleHeight, value);
    }

    public virtual int LayoutPriority
    {
        get => m_layoutPriority;
        set => Set(ref m_layoutPriority, value);
    }

    /// <summary>
    /// The sizes are stored, so there is nothing to work out before they are read.
    /// </summary>
    public virtual void CalculateLayoutInputHorizontal()
    {
    }

    public virtual void CalculateLayoutInputVertical()
    {
    }

    protected override void OnEnable() => Stage.CanvasUpdates.MarkLayout(Object);

    protected override void OnDisable() => Stage.CanvasUpdates.MarkLayout(Object);

    private void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        // A disabled element is not asked for its sizes; OnEnable marks the object later, when the
        // stored values begin to matter.
        if (IsActiveAndEnabled)
            Stage.CanvasUpdates.MarkLayout(Object);
    }
}

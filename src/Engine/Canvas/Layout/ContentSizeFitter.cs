/*
 * Resizes its own rectangle to the minimum or preferred size that the layout elements on the same
 * object report. Each change of a setting or of the area marks the object, and LayoutQueue later
 * calls the two set methods, widths before heights.
 */
namespace CrumbClub.Engine;

/// <summary>Gives its own object the size that its content wants.</summary>
public sealed class ContentSizeFitter : Component, ILayoutController
{
    private SizeFit m_horizontalFit;
    private SizeFit m_verticalFit;

    public SizeFit HorizontalFit
    {
        get => m_horizontalFit;
        set
        {
            m_horizontalFit = value;
            Stage.CanvasUpdates.MarkLayout(Object);
        }
    }

    public SizeFit VerticalFit
    {
        get => m_verticalFit;
        set
        {
            m_verticalFit = value;
            Stage.CanvasUpdates.MarkLayout(Object);
        }
    }

    public void SetLayoutHorizontal() => Fit(m_horizontalFit, Axis.Horizontal);

    public void SetLayoutVertical() => Fit(m_verticalFit, Axis.Vertical);

    protected override void OnEnable() => Stage.CanvasUpdates.MarkLayout(Object);

    protected override void OnAreaChanged() => Stage.CanvasUpdates.MarkLayout(Object);

    private void Fit(SizeFit fit, Axis axis)
    {
        if (fit == SizeFit.Unconstrained)
            return;
        // Asks all enabled elements on the object, including a layout group, whose wish already
        // covers its children.
        var wanted = LayoutSize.Of(Object, axis);
        var length = fit == SizeFit.MinSize ? wanted.Min : wanted.Preferred;
        var size = Rect.Size;
        // Replaces one axis only, so the other keeps what was set before.
        Rect.Size = axis == Axis.Horizontal ? size with { X = length } : size with { Y = length };
    }
}

/*
 * Measures and places children one after another along one axis and side by side across the other.
 * SizeOf is the common base for both: it turns the control and expand settings into a minimum,
 * preferred and flexible size for each child. Along the axis those sizes are added up and the room
 * is divided among the children; across it the largest counts and each child is fitted alone.
 */
namespace CrumbClub.Engine;

/// <summary>Puts its children in a row or a column.</summary>
public abstract class LinearLayoutGroup(Axis along) : LayoutGroup
{
    private float m_spacing;
    private bool m_controlsChildWidth;
    private bool m_controlsChildHeight;
    private bool m_expandsChildWidth;
    private bool m_expandsChildHeight;

    /// <summary>Free room between neighbours.</summary>
    public float Spacing
    {
        get => m_spacing;
        set => Set(ref m_spacing, value);
    }

    /// <summary>Gives the children the widths they want; else they keep theirs.</summary>
    public bool ControlsChildWidth
    {
        get => m_controlsChildWidth;
        set => Set(ref m_controlsChildWidth, value);
    }

    public bool ControlsChildHeight
    {
        get => m_controlsChildHeight;
        set => Set(ref m_controlsChildHeight, value);
    }

    /// <summary>Shares out all width that is left over.</summary>
    public bool ExpandsChildWidth
    {
        get => m_expandsChildWidth;
        set => Set(ref m_expandsChildWidth, value);
    }

    public bool ExpandsChildHeight
    {
        get => m_expandsChildHeight;
        set => Set(ref m_expandsChildHeight, value);
    }

    protected override LayoutSize Measure(Axis axis)
    {
        var total = new LayoutSize();
        foreach (var child in Arranged)
        {
            var size = SizeOf(child, axis);
            // Children of 30 and 50 want 80 along the axis but 50 across it.
            total = axis == along
                ? new(total.Min + size.Min, total.Preferred + size.Preferred, total.Flexible + size.Flexible)
                : new(
                    Math.Max(total.Min, size.Min), Math.Max(total.Preferred, size.Preferred),
                    Math.Max(total.Flexible, size.Flexible));
        }
        // Spacing lies only between neighbours, so one child or none adds nothing.
        var extra = Padding.Sum(axis) + (axis == along ? m_spacing * Math.Max(0, Arranged.Count - 1) : 0);
        return new LayoutSize(total.Min + extra, total.Preferred + extra, total.Flexible);
    }

    protected override void Arrange(Axis axis)
    {
        if (axis == along)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeAcross(Axis axis)
    {
        var room = LayoutSize.Along(Rect.Size, axis) - Padding.Sum(axis);
        foreach (var child in Arranged)
        {
            var size = SizeOf(child, axis);
            // Takes the room, but no less than the minimum and, unless flexible, no more than the
            // preferred size. With 20 and 60 wanted, a room of 100 gives 60, or 100 if flexible,
            // and a room of 10 gives 20, which sticks out. The inner maximum keeps the upper bound
            // from falling below the lower one, which Clamp would reject.
            var length = Math.Clamp(room, size.Min, Math.Max(size.Min, size.Flexible > 0 ? room : size.Preferred));
            if (Controls(axis))
                Place(child, axis, StartOf(length, axis), length);
            else
                Place(child, axis, StartOf(LayoutSize.Along(child.Size, axis), axis));
        }
    }

    private void ArrangeAlong(Axis axis)
    {
        // These totals include padding and spacing, so they are compared with the full length of
        // the area.
        var wanted = Measure(axis);
        var room = LayoutSize.Along(Rect.Size, axis);
        var spare = Math.Max(0, room - wanted.Preferred);
        // Alignment matters only when room stays empty; a flexible child would use it up. StartOf
        // takes off the padding itself, so it is removed here first.
        var start = spare > 0 && wanted.Flexible <= 0
            ? StartOf(wanted.Preferred - Padding.Sum(axis), axis)
            : Padding.Before(axis);
        // Between the least and the preferred sizes all children grow alike.
        var share = wanted.Preferred > wanted.Min ? Math.Clamp((room - wanted.Min) / (wanted.Preferred - wanted.Min), 0, 1) : 0;

        foreach (var child in Arranged)
        {
            var size = SizeOf(child, axis);
            // Two children wanting 20 to 60 each in a room of 80, without padding or spacing, get
            // a share of 0.5 and so 40 each.
            var length = float.Lerp(size.Min, size.Preferred, share);
            // Divides the spare room by flexible size: 30 spare among 1 and 2 gives 10 and 20. The
            // check also avoids dividing by zero.
            if (wanted.Flexible > 0)
                length += spare * size.Flexible / wanted.Flexible;
            if (Controls(axis))
            {
                Place(child, axis, start, length);
            }
            else
            {
                var own = LayoutSize.Along(child.Size, axis);
                // The child keeps its size and is aligned inside its slot: 40 in a slot of 100
                // with a share of 0.5 starts 30 further on.
                Place(child, axis, start + (length - own) * AlignmentShare(axis));
            }
            // Moves on by the slot rather than the child's own size, so the slots add up to the
            // measured total.
            start += length + m_spacing;
        }
    }

    private LayoutSize SizeOf(RectTransform child, Axis axis)
    {
        var own = LayoutSize.Along(child.Size, axis);
        // An uncontrolled child wants exactly the size it has, so it neither shrinks nor grows.
        var size = Controls(axis) ? LayoutSize.Of(child.Object, axis) : new LayoutSize(own, own, 0);
        // Expanding gives each child a flexible size of at least 1, while a larger one of its own
        // stays.
        return Expands(axis) ? size with { Flexible = Math.Max(size.Flexible, 1) } : size;
    }

    private bool Controls(Axis axis) => axis == Axis.Horizontal ? m_controlsChildWidth : m_controlsChildHeight;

    private bool Expands(Axis axis) => axis == Axis.Horizontal ? m_expandsChildWidth : m_expandsChildHeight;
}

/*
 * Carries the minimum, preferred and flexible size for one axis, and merges the wishes of an
 * object's elements into one such value. Each of the three is decided on its own by a Wish, so one
 * element can settle the minimum and another the preferred size.
 */
using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>How much room something wants along one axis.</summary>
public readonly record struct LayoutSize(float Min, float Preferred, float Flexible)
{
    /// <summary>What the layout elements on an object want together.</summary>
    public static LayoutSize Of(SceneObject sceneObject, Axis axis)
    {
        var min = new Wish();
        var preferred = new Wish();
        var flexible = new Wish();
        foreach (var component in sceneObject.Components)
        {
            if (component is not ILayoutElement element || !component.IsActiveAndEnabled)
                continue;
            var isHorizontal = axis == Axis.Horizontal;
            min.Hear(element, isHorizontal ? element.MinWidth : element.MinHeight);
            preferred.Hear(element, isHorizontal ? element.PreferredWidth : element.PreferredHeight);
            flexible.Hear(element, isHorizontal ? element.FlexibleWidth : element.FlexibleHeight);
        }
        // Sizes nobody asked for are 0, and the preferred size is raised to the minimum, so users
        // can rely on that order.
        return new LayoutSize(min.Size, Math.Max(min.Size, preferred.Size), flexible.Size);
    }

    internal static float Along(Vector2 size, Axis axis) => axis == Axis.Horizontal ? size.X : size.Y;

    private struct Wish
    {
        private int m_priority;
        /// <summary>
        /// Needed besides the priority, because a first wish with priority 0 or below must count
        /// too.
        /// </summary>
        private bool m_isHeard;

        public float Size { get; private set; }

        public void Hear(ILayoutElement element, float size)
        {
            if (size < 0)
                return;
            var priority = element.LayoutPriority;
            // A higher priority replaces the size outright: 40 at priority 0 followed by 30 at
            // priority 1 gives 30.
            if (!m_isHeard || priority > m_priority)
                (m_isHeard, m_priority, Size) = (true, priority, size);
            else if (priority == m_priority)
                Size = Math.Max(Size, size);
        }
    }
}

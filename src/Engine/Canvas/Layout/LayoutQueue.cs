/*
 * Collects layout requests and carries them out in rounds. Mark climbs from an object through the
 * enclosing layout groups to the outermost one and queues that root once; Run lays out the queued
 * roots, shallowest first. Each root gets four passes: wishes are gathered and sizes given for
 * widths, then the same for heights. Setting sizes may call Mark again, which fills the list for
 * the next round.
 */
namespace CrumbClub.Engine;

/// <summary>Objects whose layout must be done again, each the outermost of those that depend on each other.</summary>
internal sealed class LayoutQueue(Stage stage)
{
    /// <summary>Sizes set in one round can require another; the limit ends layouts that never settle.</summary>
    private const int c_mostRounds = 8;

    /// <summary>
    /// Roots already queued for the coming round, so many marks under one root cost one layout.
    /// </summary>
    private readonly HashSet<SceneObject> m_marked = [];
    private List<(int Depth, SceneObject Root)> m_roots = [];
    /// <summary>
    /// The round being worked on, kept apart from m_roots so that marks made meanwhile don't alter
    /// the list being looped over.
    /// </summary>
    private List<(int Depth, SceneObject Root)> m_current = [];

    public void Mark(SceneObject sceneObject)
    {
        var root = sceneObject;
        // Stops at the first parent without a live group, even if another group lies higher up, as
        // sizes don't pass through that gap.
        while (root.Parent is { } parent && Has<ILayoutGroup>(parent))
            root = parent;
        // Without a live controller there is nothing to set, so marking a lone image queues
        // nothing.
        if (root.ActiveInHierarchy && Has<ILayoutController>(root) && m_marked.Add(root))
            m_roots.Add((DepthOf(root), root));
    }

    public void Run()
    {
        // Roots still queued after the last round stay there for the next call.
        for (var round = 0; round < c_mostRounds && m_roots.Count > 0; round++)
        {
            (m_current, m_roots) = (m_roots, m_current);
            m_roots.Clear();
            // Emptied before the work starts, so that a root laid out in this round can be queued
            // again.
            m_marked.Clear();
            // Outer roots come first, because they may change the area of those inside.
            m_current.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
            foreach (var (_, root) in m_current)
            {
                try
                {
                    // An exception that Report accepts ends only this root's layout; the others
                    // still get their turn.
                    LayOut(root);
                }
                catch (Exception exception) when (stage.Report(exception, root))
                {
                }
            }
            m_current.Clear();
        }
    }

    /// <summary>Widths first, since heights depend on them. Preferred sizes are collected upwards, final ones set downwards.</summary>
    public static void LayOut(SceneObject root)
    {
        // The object may have been switched off after it was marked.
        if (!root.ActiveInHierarchy)
            return;
        Gather(root, Axis.Horizontal);
        Give(root, Axis.Horizontal);
        Gather(root, Axis.Vertical);
        Give(root, Axis.Vertical);
    }

    private static void Gather(SceneObject node, Axis axis)
    {
        if (!node.ActiveSelf || !Has<ILayoutElement>(node) && !Has<ILayoutGroup>(node))
            return;
        // Children go first, since a group adds up what they want.
        foreach (var child in node.Children)
            Gather(child, axis);
        foreach (var component in node.Components)
        {
            if (component is not ILayoutElement element || !component.IsActiveAndEnabled)
                continue;
            if (axis == Axis.Horizontal)
                element.CalculateLayoutInputHorizontal();
            else
                element.CalculateLayoutInputVertical();
        }
    }

    private static void Give(SceneObject node, Axis axis)
    {
        // Descends only through controllers; a branch without one keeps its sizes.
        if (!node.ActiveSelf || !Has<ILayoutController>(node))
            return;
        // The own size first, then that of the children who share it.
        Control(node, axis, ofChildren: false);
        Control(node, axis, ofChildren: true);
        // Comes last, because a child arranges its own children within the size it was just given.
        foreach (var child in node.Children)
            Give(child, axis);
    }

    private static void Control(SceneObject node, Axis axis, bool ofChildren)
    {
        foreach (var component in node.Components)
        {
            // The test for a group is compared with the flag, so one call handles only the groups
            // and the other only the rest.
            if (component is not ILayoutController controller || component is ILayoutGroup != ofChildren
                || !component.IsActiveAndEnabled)
                continue;
            if (axis == Axis.Horizontal)
                controller.SetLayoutHorizontal();
            else
                controller.SetLayoutVertical();
        }
    }

    private static bool Has<T>(SceneObject node)
    {
        foreach (var component in node.Components)
        {
            if (component is T && component.IsActiveAndEnabled)
                return true;
        }
        return false;
    }

    private static int DepthOf(SceneObject node)
    {
        var depth = 0;
        // Counts the ancestors, so an object without a parent has depth 0.
        for (var above = node.Parent; above is not null; above = above.Parent)
            depth++;
        return depth;
    }
}

/*
 * Undoes the inset of the safe area by stretching the rectangle over its parent and then pushing
 * each chosen edge outwards by the share of the screen hidden there. Refresh does the pushing when
 * the component is enabled, when the safe area or its own area changes, and when other edges are
 * chosen. The shares are scaled by the size of the root canvas.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Lets something inside a <see cref="TitleSafeArea"/>, such as a background, reach the edges of the screen again.</summary>
public sealed class InverseTitleSafeArea : Component
{
    private Edge m_edges = Edge.Left | Edge.Top | Edge.Right | Edge.Bottom;
    private bool m_resizingTransform;

    [Flags]
    public enum Edge
    {
        None = 0,
        Left = 1,
        Top = 2,
        Right = 4,
        Bottom = 8
    }

    /// <summary>The edges that are extended to those of the screen.</summary>
    public Edge Edges
    {
        get => m_edges;
        set
        {
            m_edges = value;
            if (IsActiveAndEnabled)
                Refresh();
        }
    }

    public void ForceRefresh()
    {
        TitleSafeArea.Fill(Rect);
        Refresh();
    }

    protected override void OnEnable()
    {
        ScreenSafeAreaChecker.AddListener(Refresh);
        ForceRefresh();
    }

    protected override void OnDisable() => ScreenSafeAreaChecker.RemoveListener(Refresh);

    protected override void OnAreaChanged()
    {
        if (IsActiveAndEnabled)
            Refresh();
    }

    private void Refresh()
    {
        if (m_resizingTransform || Object.GetInParents<Canvas>() is not { } canvas)
            return;
        // New offsets can change the area and lead back here through OnAreaChanged; the flag ends
        // such a nested call at once.
        m_resizingTransform = true;
        try
        {
            var hidden = ScreenSafeAreaChecker.SafeAreaRatio;
            var screen = canvas.Root.Rect.Size;
            // On a root canvas 2000 wide with 0.05 hidden at the left, the left offset becomes
            // -100.
            Rect.OffsetMin = -screen * new Vector2(Pushed(Edge.Left, hidden.LeftOffset), Pushed(Edge.Bottom, hidden.BottomOffset));
            Rect.OffsetMax = screen * new Vector2(Pushed(Edge.Right, hidden.RightOffset), Pushed(Edge.Top, hidden.TopOffset));
        }
        finally
        {
            m_resizingTransform = false;
        }
    }

    private float Pushed(Edge edge, float share) => m_edges.HasFlag(edge) ? share : 0;
}

using System.Collections;
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// A virtualised list: only visible rows have views, which are reused while the list scrolls. It belongs on the object of
/// a scroll view or above it, and gets its items from a provider.
/// </summary>
public sealed partial class ScrollGrid : Component
{
    private IScrollGridProvider? m_provider;
    private ScrollView? m_scrollRect;
    private ColumnPreference[] m_columnPreferences = [];
    private bool m_scrollWidthIsSet;
    private bool m_isStarted;
    private bool m_dirty;

    /// <summary>Called once, when the first items are shown.</summary>
    public ScrollGridInitialisedDelegate? ScrollGridInitialised { get; set; }

    public ScrollView ScrollRect
    {
        get => m_scrollRect ?? throw new InvalidOperationException($"\"{Object.Name}\" has no scroll view.");
        set => m_scrollRect = value;
    }

    public bool IsHorizontal { get; init; }

    /// <summary>Columns for different widths; of those that apply, the last one is taken.</summary>
    public ColumnProfile[] ColumnProfiles { get; set; } = [];

    /// <summary>Gaps from left to right and from top to bottom.</summary>
    public Vector2 CellSpacing { get; set; }

    public float PaddingTop { get; set; }

    public float PaddingBottom { get; set; }

    public float PaddingLeft { get; set; }

    public float PaddingRight { get; set; }

    /// <summary>Draws the items in their order, not in that of their views.</summary>
    public bool MaintainZOrder { get; set; }

    public bool ReverseZOrderOfRows { get; set; }

    public bool ReverseZOrderWithinRows { get; set; }

    /// <summary>Whether the views return to their pool when the grid is destroyed.</summary>
    public bool DespawnPooledObjectsOnDestroy { get; set; } = true;

    /// <summary>The first items have been shown.</summary>
    public bool IsInitialised { get; private set; }

    /// <summary>Takes its items from another provider, from the start.</summary>
    public void SetProvider(IScrollGridProvider provider)
    {
        if (ReferenceEquals(provider, m_provider))
            return;
        m_provider = provider;
        ResetAll();
    }

    public void SetColumnPreferences(ColumnPreference[] columns)
    {
        m_columnPreferences = columns;
        ResetAll();
    }

    /// <summary>Lays everything out anew, since the items have changed.</summary>
    public void ResetAll(bool resetScrollPosition = true)
    {
        if (!m_scrollWidthIsSet || m_provider is null || (m_columnPreferences.Length == 0 && ColumnProfiles.Length == 0))
            return;
        ReuseAllViews();
        SelectColumnPreferences();
        CreateColumnPositions();
        CreateGridRows(m_provider);
        UpdateContentSize();
        if (resetScrollPosition)
            NormalisedScrollPosition = 0;
        m_dirty = true;
    }

    /// <summary>Fills the views that are shown, since the items have another content.</summary>
    public void RefreshVisibleObjects()
    {
        for (var i = m_prevFirstVisibleRowIdx; i <= m_prevLastVisibleRowIdx; i++)
        {
            for (var index = m_gridRows[i].FirstIdx; index <= m_gridRows[i].LastIdx; index++)
            {
                if (m_scrollGridObjects[index] is { } view)
                    m_provider!.UpdateScrollGridObject(view, index, i);
            }
        }
    }

    /// <summary>Waits for the layout to give the list its width, then shows the items.</summary>
    public IEnumerator OnScrollWidthSet()
    {
        yield return Wait.EndOfFrame;
        m_scrollWidthIsSet = true;
        ResetAll();
    }

    protected override void OnStart()
    {
        m_isStarted = true;
        ScrollRect.ValueChanged += OnScrollValueChanged;
        StartSequence(OnScrollWidthSet());
    }

    protected override void OnEnable()
    {
        // If the grid was disabled in its first frame, the sequence that waits for the width was stopped.
        if (m_isStarted && !m_scrollWidthIsSet)
            StartSequence(OnScrollWidthSet());
    }

    protected override void OnLateUpdate()
    {
        if (m_dirty)
        {
            m_dirty = false;
            PopulateGrid();
        }
        if (m_beginSnapToMiddleRow)
            SpringSnapToMiddleRow();
    }

    protected override void OnDestroy()
    {
        if (m_scrollRect != null)
            m_scrollRect.ValueChanged -= OnScrollValueChanged;
        if (DespawnPooledObjectsOnDestroy)
            DespawnAllObjects();
    }

    private void OnScrollValueChanged(Vector2 position) => m_dirty |= m_provider is not null;
}

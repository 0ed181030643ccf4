/*
 * Keeps views only for the rows in sight and moves them between items as the list scrolls.
 * PopulateGrid finds the visible range, recycles the rows that left it, fills those that entered
 * it and hides the views left over. Views wait in lists by template, and the pool is asked only
 * when such a list is empty. ReuseAllViews prepares a rebuild of the rows, while DespawnAllObjects
 * gives the views up.
 */
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

// Assigns reusable views to the visible rows.
public sealed partial class ScrollGrid
{
    /// <summary>Unused views stay active at this position, out of sight, until they are needed again.</summary>
    private const float HIDDEN_OBJECT_POSITION = -10000;

    private readonly Dictionary<ScrollGridObject, List<ScrollGridObject>> m_reusableListsDict = [];
    private ScrollGridObject?[] m_scrollGridObjects = [];
    /// <summary>
    /// The template behind each view in m_scrollGridObjects, at the same index; it tells which
    /// reusable list the view goes back to.
    /// </summary>
    private ScrollGridObject?[] m_scrollGridPrefabs = [];
    /// <summary>
    /// With the largest value as first and the smallest as last, the range is empty and loops over
    /// it do nothing.
    /// </summary>
    private int m_prevFirstVisibleRowIdx = int.MaxValue;
    private int m_prevLastVisibleRowIdx = int.MinValue;

    /// <summary>The first item that has a view.</summary>
    public int FirstVisibleIndex => m_gridRows[m_prevFirstVisibleRowIdx].FirstIdx;

    /// <summary>
    /// Fails while no range is shown, since the stored row index is then int.MinValue.
    /// </summary>
    public int LastVisibleIndex => m_gridRows[m_prevLastVisibleRowIdx].LastIdx;

    /// <summary>The item's view, if it has one now.</summary>
    public ScrollGridObject? GetVisibleObjectAtIndex(int index) => m_scrollGridObjects[index];

    /// <summary>Gives all views back to their pool.</summary>
    public void DespawnAllObjects()
    {
        // Without a pool the views are merely forgotten.
        if (ObjectPoolManager.Exists)
        {
            foreach (var view in m_scrollGridObjects)
                Despawn(view);
            foreach (var views in m_reusableListsDict.Values)
                views.ForEach(Despawn);
        }
        m_scrollGridObjects = new ScrollGridObject?[m_scrollGridObjects.Length];
        m_reusableListsDict.Clear();

        // Views that were destroyed with their scene can't be returned.
        static void Despawn(ScrollGridObject? view)
        {
            if (view != null)
                ObjectPoolManager.Instance.DespawnPoolable(view);
        }
    }

    /// <summary>
    /// Leaves the views in m_scrollGridObjects as well, so that array must be replaced before the
    /// grid is populated again; otherwise a view could serve two items.
    /// </summary>
    private void ReuseAllViews()
    {
        Stage.Input.Focus.KeepPlaceIn(Content.Object);
        for (var i = 0; i < m_scrollGridObjects.Length; i++)
        {
            if (m_scrollGridObjects[i] is { } view)
                ReusableViews(m_scrollGridPrefabs[i]!).Add(view);
        }
        foreach (var views in m_reusableListsDict.Values)
            views.ForEach(HideObject);
        (m_prevFirstVisibleRowIdx, m_prevLastVisibleRowIdx) = (int.MaxValue, int.MinValue);
    }

    private void PopulateGrid()
    {
        if (m_gridRows.Count == 0 || m_provider is null)
            return;
        if (!IsInitialised)
            JumpToFirstPlace();

        var position = Math.Clamp(NormalisedScrollPosition, 0, 1);
        var viewStart = Math.Max(0, ContentLength - ViewportLength) * position;
        // Exact if rows are spaced evenly: position 0.5 of 101 rows gives row 50. The searches
        // walk from there to the real edges.
        var guess = (int)MathF.Round(position * (m_gridRows.Count - 1));
        var first = FindFirstVisibleRowIndex(guess, viewStart);
        var last = FindLastVisibleRowIndex(guess, viewStart + ViewportLength);

        using var scope = new ListPoolScope<ScrollGridObject>();
        var hidden = scope.List;
        // Recycling comes before showing, so that views can move over in the same pass. If rows 0
        // to 5 were shown and now 2 to 7 are, the views of 0 and 1 can serve 6 and 7.
        for (var i = m_prevFirstVisibleRowIdx; i <= m_prevLastVisibleRowIdx; i++)
        {
            if (i < first || i > last)
                RecycleRow(m_gridRows[i], hidden);
        }
        for (var i = first; i <= last; i++)
        {
            // The first item stands for the whole row, as rows are filled and recycled as a unit.
            if (m_scrollGridObjects[m_gridRows[i].FirstIdx] is null)
                ShowRow(m_provider, i, hidden);
        }
        // Only views that no new row has taken are still listed here.
        foreach (var view in hidden)
        {
            HideObject(view);
            m_provider.ScrollGridObjectHidden(view);
        }

        (m_prevFirstVisibleRowIdx, m_prevLastVisibleRowIdx) = (first, last);
        if (MaintainZOrder)
            OrderViews();
        // Comes after the range is stored, so that listeners can already read the visible indices.
        if (!IsInitialised)
            Initialise();
    }

    private void RecycleRow(GridRow row, List<ScrollGridObject> hidden)
    {
        for (var index = row.FirstIdx; index <= row.LastIdx; index++)
        {
            if (m_scrollGridObjects[index] is not { } view)
                continue;
            ReusableViews(m_scrollGridPrefabs[index]!).Add(view);
            hidden.Add(view);
            m_scrollGridObjects[index] = m_scrollGridPrefabs[index] = null;
        }
    }

    private void ShowRow(IScrollGridProvider provider, int rowIndex, List<ScrollGridObject> hidden)
    {
        var row = m_gridRows[rowIndex];
        var column = 0;
        for (var index = row.FirstIdx; index <= row.LastIdx; index++)
        {
            var template = provider.ScrollGridTemplate(index);
            var place = column;
            // Advances even for items that are skipped below, so that the next one gets its proper
            // column. A span of 0 adds nothing, but such an item is alone in its row.
            column += template.ColumnSpan;
            if (m_scrollGridObjects[index] is not null)
                continue;
            var reusable = ReusableViews(template);
            var view = reusable.Count > 0
                ? reusable.PopLast()
                : ObjectPoolManager.Instance.SpawnPoolable(template, Content.Object, setActive: true);
            // The pool has logged the reason.
            if (view is null)
                continue;
            // A view recycled in this pass is in use again and must not be hidden at the end.
            hidden.FastErase(view);
            PositionObj(view, row, place);
            (m_scrollGridObjects[index], m_scrollGridPrefabs[index]) = (view, template);
            // The view is placed and registered by now, so the provider can already find it by its
            // index.
            provider.UpdateScrollGridObject(view, index, rowIndex);
        }
    }

    private void OrderViews()
    {
        var place = 0;
        for (var i = m_prevFirstVisibleRowIdx; i <= m_prevLastVisibleRowIdx; i++)
        {
            // Mirrors the index within the range: for rows 4 to 6, 4 becomes 6 and 5 stays.
            var row = m_gridRows[ReverseZOrderOfRows ? m_prevFirstVisibleRowIdx + m_prevLastVisibleRowIdx - i : i];
            for (var index = row.FirstIdx; index <= row.LastIdx; index++)
            {
                if (m_scrollGridObjects[ReverseZOrderWithinRows ? row.FirstIdx + row.LastIdx - index : index] is { } view)
                    view.Object.SiblingIndex = place++;
            }
        }
    }

    private void HideObject(ScrollGridObject view)
    {
        // Moves the view across the scroll direction, so that scrolling can't bring it into sight.
        var edge = IsHorizontal ? Edge.Top : Edge.Left;
        view.Rect.SetInsetAndSize(edge, HIDDEN_OBJECT_POSITION, Across(view.Rect.Size));
    }

    /// <summary>
    /// Returns the stored list itself, so what callers add or take is kept.
    /// </summary>
    private List<ScrollGridObject> ReusableViews(ScrollGridObject template)
    {
        if (!m_reusableListsDict.TryGetValue(template, out var views))
            m_reusableListsDict.Add(template, views = []);
        return views;
    }
}

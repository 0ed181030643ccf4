using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Tutorial;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A scrolling list of all copies of one kind. However much changes within a frame, it is drawn anew once.</summary>
public abstract class ItemGrid<TCopy> : Component, IScrollGridProvider, IGameScrollGridProvider
{
    private bool m_dirty;
    private bool m_itemDataDirty;

    public ItemType ItemType { get; set; }

    public ScrollGrid ScrollGrid { get; set; } = null!;

    /// <summary>The badges on the tab of this kind.</summary>
    public UINotificationHandler? Badges { get; set; }

    public abstract string ProviderID { get; }

    protected List<TCopy> Copies { get; } = [];

    /// <summary>Fills the views that are shown, once the frame is done.</summary>
    public void RefreshItemUI() => m_itemDataDirty = true;

    /// <summary>Shows the copy of that id, followed by its stars, in the middle.</summary>
    public IEnumerator AutoScrollToItemID(string itemId)
    {
        yield return AutoScrollToIndex(Copies.FindIndex(copy => ItemOf(copy) is var item && $"{item.ID}{item.StarLevel}" == itemId));
    }

    public IEnumerator AutoScrollToIndex(int index)
    {
        yield return null;
        if (index >= 0)
            ScrollGrid.MoveToIndex(index, 0.5f);
    }

    public abstract int ScrollGridObjectCount();

    public abstract ScrollGridObject ScrollGridTemplate(int index);

    public abstract void UpdateScrollGridObject(ScrollGridObject obj, int index, int rowIndex);

    public void ScrollGridObjectHidden(ScrollGridObject obj)
    {
    }

    protected abstract PlayerItem ItemOf(TCopy copy);

    protected void MarkDirty() => m_dirty = true;

    /// <summary>Sorts by stars, the most first, then by id.</summary>
    protected int Compare(TCopy a, TCopy b) => PlayerItem.s_bestItemSorter.Compare(ItemOf(a), ItemOf(b));

    /// <summary>Called in each frame before changes are shown.</summary>
    protected virtual void BeforeRefresh()
    {
    }

    protected override void OnEnable() => TutorialManager.RegisterScrollGridProvider(this);

    protected override void OnDisable() => TutorialManager.UnregisterScrollGridProvider(this);

    protected override void OnLateUpdate()
    {
        BeforeRefresh();
        if (m_dirty)
            ScrollGrid.ResetAll(resetScrollPosition: false);
        else if (m_itemDataDirty && ScrollGrid.IsInitialised && ScrollGridObjectCount() > 0)
            ScrollGrid.RefreshVisibleObjects();
        m_dirty = m_itemDataDirty = false;
    }
}

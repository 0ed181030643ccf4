using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Tells a grid when the player moves its list. It belongs on the object of the scroll view.</summary>
public sealed class ScrollGridDragListener : Component, IBeginDragHandler, IEndDragHandler, IScrollHandler
{
    private ScrollGrid? m_scrollGrid;

    public void SetScrollGrid(ScrollGrid? scrollGrid) => m_scrollGrid = scrollGrid;

    public void OnBeginDrag(PointerEvent pointer) => m_scrollGrid?.OnBeginDrag();

    public void OnScroll(PointerEvent pointer) => m_scrollGrid?.OnBeginDrag();

    public void OnEndDrag(PointerEvent pointer) => m_scrollGrid?.OnEndDrag();
}

namespace CrumbClub.UiToolkit;

/// <summary>Knows the items of a <see cref="ScrollGrid"/>. After any change of their number or kind, reset the grid.</summary>
public interface IScrollGridProvider
{
    int ScrollGridObjectCount();

    /// <summary>What the item's view is copied from.</summary>
    ScrollGridObject ScrollGridTemplate(int index);

    /// <summary>Fills a view with an item.</summary>
    void UpdateScrollGridObject(ScrollGridObject obj, int index, int rowIndex);

    /// <summary>The view has left the visible rows and shows nothing for now.</summary>
    void ScrollGridObjectHidden(ScrollGridObject obj);
}

/*
 * Checks a grid that shows a long list with few views, from its filling and columns to jumps,
 * snapping and tweens. The test is the grid's provider: it tells the count, hands out a template
 * per item and records which view shows which item. The constructor builds the scroll view and its
 * content and sets the provider last. Tests then change m_spans, call ResetAll if the grid has
 * already looked at the list, and step frames before they look at the result.
 */
using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

/// <summary>A list 500 units wide in a window 400 high, whose items are 100 high.</summary>
public sealed class ScrollGridTests : StageFixture, IScrollGridProvider
{
    private readonly ScrollGrid m_grid;
    private readonly Dictionary<int, ScrollGridObject> m_templates = [];
    /// <summary>
    /// Each view in use with the item it was last filled for; a view leaves when the grid reports
    /// it hidden.
    /// </summary>
    private readonly Dictionary<ScrollGridObject, int> m_shown = [];
    /// <summary>
    /// The column span of each item; the length is the length of the list.
    /// </summary>
    private int[] m_spans = [.. Enumerable.Repeat(1, 100)];
    /// <summary>
    /// Counts fillings, to show that a list at rest causes none.
    /// </summary>
    private int m_fills;

    public ScrollGridTests()
    {
        new SceneObject("pool").Add<ObjectPoolManager>();
        var view = Add<ScrollView>();
        view.Rect.Size = new Vector2(500, 400);
        // The content hangs from the top edge and is as wide as the window, so its anchored Y
        // grows as the list is scrolled down.
        var content = new SceneObject("content", view.Object).Rect;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0, 1));
        (content.SizeDelta, content.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        view.Content = content;
        m_grid = view.Object.Add<ScrollGrid>();
        m_grid.ScrollRect = view;
        m_grid.ColumnProfiles = [new(0, [new(1)])];
        m_grid.SetProvider(this);
    }

    int IScrollGridProvider.ScrollGridObjectCount() => m_spans.Length;

    ScrollGridObject IScrollGridProvider.ScrollGridTemplate(int index)
    {
        var span = m_spans[index];
        // Items with equal spans get the same template object, made when it is first asked for.
        if (!m_templates.TryGetValue(span, out var template))
        {
            var row = new SceneObject("row", Canvas.Object);
            row.Rect.Size = new Vector2(90, 100);
            m_templates.Add(span, template = row.Add<ScrollGridObject>());
            template.ColumnSpan = span;
        }
        return template;
    }

    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject obj, int index, int rowIndex)
    {
        m_fills++;
        m_shown[obj] = index;
    }

    void IScrollGridProvider.ScrollGridObjectHidden(ScrollGridObject obj) => m_shown.Remove(obj);

    [Fact]
    public void AFewViewsServeALongListThatKeepsItsPlaceWhenItGrows()
    {
        Step(2);
        Assert.Equal([0, 1, 2, 3], m_shown.Values.Order());

        for (var position = 0f; position <= 1; position += 0.01f)
        {
            m_grid.NormalisedScrollPosition = position;
            Step();
            // Four rows fill the window and a fifth shows when it stands between two; one more is
            // allowed.
            Assert.InRange(m_shown.Count, 4, 6);
            foreach (var (view, index) in m_shown)
                Assert.Equal(-100 * index, view.Rect.AnchoredPosition.Y + view.Rect.Size.Y / 2, 2f);
        }

        m_grid.MoveToIndex(50, 0);
        Step();
        var place = m_grid.ScrollRect.Content.AnchoredPosition;
        m_spans = [.. m_spans, 1, 1];
        // The new items come after the place shown, so keeping the scroll position means that
        // neither the content nor item 50 moves.
        m_grid.ResetAll(resetScrollPosition: false);
        Step();
        Assert.Equal(place, m_grid.ScrollRect.Content.AnchoredPosition);
        Assert.Equal(50, m_shown[m_grid.GetVisibleObjectAtIndex(50)!]);

        // A still list does nothing.
        m_fills = 0;
        Step(5);
        Assert.Equal(0, m_fills);
    }

    /// <summary>
    /// The fixed column takes 100 and the other 400 are shared 1 to 3, so columns start at 0, 100
    /// and 200. An item that no longer fits goes to the next row, as the second 2 does. A span of
    /// 0, or one larger than the grid, takes a whole row.
    /// </summary>
    [Theory]
    [InlineData("1 1 1 1", "0,0 100,0 200,0 0,100")]
    [InlineData("2 2", "0,0 0,100")]
    [InlineData("0 1", "0,0 0,100")]
    [InlineData("1 5 1", "0,0 0,100 0,200")]
    public void ItemsFillColumnsFromTheirStart(string spans, string places)
    {
        m_spans = [.. spans.Split(' ').Select(int.Parse)];
        m_grid.SetColumnPreferences([new(100, IsFixed: true), new(1), new(3)]);
        Step(2);
        // Subtracting from zero, instead of negating, keeps a top of 0 from being written as -0.
        var found = Enumerable.Range(0, m_spans.Length).Select(index => m_grid.GetVisibleObjectAtIndex(index)!.Rect)
            .Select(rect => $"{rect.OffsetMin.X:0},{0 - rect.OffsetMax.Y:0}");
        Assert.Equal(places, string.Join(' ', found));
    }

    [Fact]
    public void APlaceThatIsGoneHoldsNoItemBack()
    {
        m_grid.MoveToIndex(50);
        // Item 50 is gone before the grid has seen a frame; it must still start and show the two
        // that are left.
        m_spans = [1, 1];
        Step(3);
        Assert.Equal((true, 2), (m_grid.IsInitialised, m_shown.Count));
    }

    [Fact]
    public void AListEmptiedAfterADragHasNoRowToSnapTo()
    {
        m_grid.SpringSnap = true;
        Step(2);
        // The snap this asks for is still open when the list is emptied, and must find no row
        // without failing.
        m_grid.OnEndDrag();
        m_spans = [];
        m_grid.ResetAll();
        Step();
        Assert.Equal(0, m_grid.NormalisedScrollPosition);
    }

    [Fact]
    public void APlaceAskedForTooEarlyIsTakenWithTheFirstItems()
    {
        m_spans = [];
        // There are no items yet, so the request has to wait until the list gets some.
        m_grid.MoveToIndex(5);
        Step(3);
        Assert.False(m_grid.IsInitialised);

        m_spans = [.. Enumerable.Repeat(1, 20)];
        m_grid.ResetAll();
        Step(2);
        // Item 5 reaches from 500 to 600. Its middle, 550, comes to the middle of the window, 200
        // below the top: 550 - 200 = 350.
        Assert.Equal(350, m_grid.ScrollRect.Content.AnchoredPosition.Y, 1f);

        m_grid.TweenScrollToIndex(19, 1, 0.3f);
        // Four frames are 0.125 of the tween's 0.3 seconds, so the drag catches it on its way and
        // has to end it: ten more frames would have finished it.
        Step(4);
        m_grid.OnBeginDrag();
        var place = m_grid.NormalisedScrollPosition;
        Step(10);
        Assert.InRange(place, 0.3f, 0.99f);
        Assert.Equal(place, m_grid.NormalisedScrollPosition, 3);
    }
}

/*
 * Turns column preferences and the provider's templates into column positions, rows and a content
 * length, from which views are then placed. The steps build on each other:
 * SelectColumnPreferences, CreateColumnPositions and CreateGridRows, then UpdateContentSize, which
 * adds up the rows. PositionObj needs the finished columns and rows. Along and Across pick the
 * axis of a size, so the same arithmetic serves both scroll directions.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

// Where columns, rows and views lie. A grid that scrolls sideways has its columns from top to bottom.
public sealed partial class ScrollGrid
{
    /// <summary>
    /// In order of position, with each item in one row and no gaps between the item ranges; the row
    /// searches rely on this.
    /// </summary>
    private readonly List<GridRow> m_gridRows = [];
    private float[] m_columnPositions = [];
    private float[] m_columnWidths = [];

    private RectTransform Content => ScrollRect.Content;

    private float ViewportLength => Along(ScrollRect.Viewport.Size);

    /// <summary>
    /// Reads back what UpdateContentSize wrote, so it is out of date between a change of the rows
    /// and that call.
    /// </summary>
    private float ContentLength => Along(Content.SizeDelta);

    private float CrossSize => Across(Content.Size);

    private float RowSpacing => Along(CellSpacing);

    private float ColumnSpacing => Across(CellSpacing);

    private float StartPadding => IsHorizontal ? PaddingLeft : PaddingTop;

    private float EndPadding => IsHorizontal ? PaddingRight : PaddingBottom;

    private float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;

    private float Across(Vector2 size) => IsHorizontal ? size.Y : size.X;

    private void SelectColumnPreferences()
    {
        if (m_columnPreferences.Length > 0)
            return;
        var chosen = 0;
        // The last profile whose limit is exceeded wins, so the limits must ascend. Profile 0 is
        // the fallback and must exist.
        for (var i = 1; i < ColumnProfiles.Length; i++)
        {
            if (CrossSize > ColumnProfiles[i].WidthGreaterThan)
                chosen = i;
        }
        m_columnPreferences = ColumnProfiles[chosen].ColumnPreferences;
        if (m_columnPreferences.Length == 0)
            m_columnPreferences = [new ColumnPreference(1)];
    }

    private void CreateColumnPositions()
    {
        var count = m_columnPreferences.Length;
        var (start, end) = IsHorizontal ? (PaddingTop, PaddingBottom) : (PaddingLeft, PaddingRight);
        var available = CrossSize - (start + end + ColumnSpacing * (count - 1));
        var weights = 0;
        foreach (var column in m_columnPreferences)
        {
            if (column.IsFixed)
                available -= column.Width;
            else
                weights += column.Width;
        }

        // Fixed columns and spacing come off first and weights share the rest. With 420 units, no
        // padding, spacing 10, a fixed 100 and weights 1 and 2, a unit is 300 / 3 = 100: widths
        // 100, 100, 200 at 0, 110, 220. Without weights the unit is 0, which avoids a division by
        // zero.
        var unit = weights >= 1 ? available / weights : 0;
        (m_columnPositions, m_columnWidths) = (new float[count], new float[count]);
        for (var i = 0; i < count; i++)
        {
            m_columnPositions[i] = start;
            m_columnWidths[i] = m_columnPreferences[i].Width * (m_columnPreferences[i].IsFixed ? 1 : unit);
            start += m_columnWidths[i] + ColumnSpacing;
        }
    }

    private void CreateGridRows(IScrollGridProvider provider)
    {
        var count = provider.ScrollGridObjectCount();
        // The old arrays are dropped here, so their views must have been put in the reusable lists
        // or despawned before.
        m_scrollGridObjects = new ScrollGridObject?[count];
        m_scrollGridPrefabs = new ScrollGridObject?[count];
        m_gridRows.Clear();

        var columns = m_columnPreferences.Length;
        var position = SpringSnap ? 0 : StartPadding;
        // Counts as full, so that the first item opens a row.
        var filled = columns;
        for (var i = 0; i < count; i++)
        {
            var template = provider.ScrollGridTemplate(i);
            var span = template.ColumnSpan == 0 ? columns : template.ColumnSpan;
            // With 3 columns and spans 1, 1, 2 the third item opens a new row, as 2 + 2 > 3.
            if (filled >= columns || filled + span > columns)
            {
                // The first row's height is final only when the second row opens. It is centred
                // then, at 250 for a row of 100 in a view of 600, and later rows follow from
                // there.
                if (SpringSnap && m_gridRows.Count == 1)
                    position = m_gridRows[0].YPos = (ViewportLength - m_gridRows[0].Height) / 2;
                if (m_gridRows.Count > 0)
                {
                    m_gridRows[^1].LastIdx = i - 1;
                    position += m_gridRows[^1].Height + RowSpacing;
                }
                m_gridRows.Add(new GridRow { FirstIdx = i, YPos = position });
                filled = 0;
            }
            m_gridRows[^1].Height = Math.Max(m_gridRows[^1].Height, Along(template.Rect.Size));
            filled += span;
        }
        if (count > 0)
            m_gridRows[^1].LastIdx = count - 1;
    }

    private void UpdateContentSize()
    {
        var length = 0f;
        if (m_gridRows.Count > 0)
        {
            // When snapping, the end leaves enough room for the last row to reach the middle of
            // the view.
            var end = SpringSnap ? (ViewportLength - m_gridRows[^1].Height) / 2 : EndPadding;
            length = end + (SpringSnap ? m_gridRows[0].YPos : StartPadding) + RowSpacing * (m_gridRows.Count - 1);
            foreach (var row in m_gridRows)
                length += row.Height;
        }
        Content.SizeDelta = IsHorizontal ? Content.SizeDelta with { X = length } : Content.SizeDelta with { Y = length };
    }

    private void PositionObj(ScrollGridObject view, GridRow row, int column)
    {
        var lastColumn = view.ColumnSpan == 0 ? m_columnWidths.Length : Math.Min(view.ColumnSpan, m_columnWidths.Length);
        // Turns the number of columns into the index of the last one, kept inside the grid. The
        // room then includes the spacing between the spanned columns.
        lastColumn = Math.Min(column + lastColumn, m_columnWidths.Length) - 1;
        var room = m_columnPositions[lastColumn] + m_columnWidths[lastColumn] - m_columnPositions[column];
        var size = view.Rect.Size;
        // The horizontal anchor acts across the scroll direction and the vertical one along it,
        // even in a grid that scrolls sideways.
        var (across, width) = Fit(view.HorizontalAnchor, m_columnPositions[column], room, Across(size));
        var (along, height) = Fit(view.VerticalAnchor, row.YPos, row.Height, Along(size));
        view.Rect.SetInsetAndSize(IsHorizontal ? Edge.Top : Edge.Left, across, width);
        view.Rect.SetInsetAndSize(IsHorizontal ? Edge.Left : Edge.Top, along, height);
    }

    /// <summary>
    /// A length of 100 in a room of 300 that starts at 10 is centred at 110. Only ExpandSize
    /// changes the length.
    /// </summary>
    private static (float Start, float Length) Fit(ScrollGridObject.Anchor anchor, float start, float room, float length) =>
        anchor switch
        {
            ScrollGridObject.Anchor.AlignCenter => (start + (room - length) / 2, length),
            ScrollGridObject.Anchor.AlignEnd => (start + room - length, length),
            ScrollGridObject.Anchor.ExpandSize => (start, room),
            _ => (start, length)
        };
}

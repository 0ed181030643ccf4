/*
 * Lays out children in equal cells, using either a fixed number of columns or as many as fit the
 * width. Widths are measured without knowing the final width; rows are counted from it afterwards,
 * so the horizontal pass must be over before heights are measured.
 */
using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Puts its children into cells of one size, row by row from the upper left.</summary>
public sealed class GridLayoutGroup : LayoutGroup
{
    private Vector2 m_cellSize = new(100);
    private Vector2 m_spacing;
    private int m_columns;

    public Vector2 CellSize
    {
        get => m_cellSize;
        set => Set(ref m_cellSize, value);
    }

    public Vector2 Spacing
    {
        get => m_spacing;
        set => Set(ref m_spacing, value);
    }

    /// <summary>Cells in a row; 0 for as many as the width holds.</summary>
    public int Columns
    {
        get => m_columns;
        set => Set(ref m_columns, value);
    }

    protected override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            var height = Padding.Sum(axis) + LengthOf(RowCount, axis);
            return new LayoutSize(height, height, -1);
        }
        var least = m_columns > 0 ? m_columns : 1;
        // Without fixed columns it prefers a roughly square grid: 10 children give 4 columns.
        var preferred = m_columns > 0 ? m_columns : (int)MathF.Ceiling(MathF.Sqrt(Arranged.Count));
        return new LayoutSize(
            Padding.Sum(axis) + LengthOf(least, axis), Padding.Sum(axis) + LengthOf(preferred, axis), -1);
    }

    protected override void Arrange(Axis axis)
    {
        var columns = ColumnCount;
        // Counts the cells of a full row, so a shorter last row starts at the same left edge as
        // the others.
        var used = axis == Axis.Horizontal ? Math.Min(columns, Arranged.Count) : RowCount;
        var start = StartOf(LengthOf(used, axis), axis);
        var step = LayoutSize.Along(m_cellSize + m_spacing, axis);
        for (var i = 0; i < Arranged.Count; i++)
        {
            // With 3 columns, child 5 goes to column 2 of row 1, both counted from 0.
            var place = axis == Axis.Horizontal ? i % columns : i / columns;
            Place(Arranged[i], axis, start + place * step, LayoutSize.Along(m_cellSize, axis));
        }
    }

    private int ColumnCount
    {
        get
        {
            if (m_columns > 0)
                return m_columns;
            // One spacing is added because n cells have only n - 1 gaps, and the small extra
            // absorbs rounding. A width of 320 with cells of 100 and spacing of 10 gives 330.001 /
            // 110, so 3 columns.
            var room = Rect.Size.X - Padding.Sum(Axis.Horizontal) + m_spacing.X + 0.001f;
            var step = m_cellSize.X + m_spacing.X;
            // A step of zero or less cannot be divided by, so all children share one row; the
            // result is at least 1, as others divide by it.
            return step > 0 ? Math.Max(1, (int)(room / step)) : Math.Max(1, Arranged.Count);
        }
    }

    /// <summary>
    /// Rounds up: 7 children in 3 columns need 3 rows.
    /// </summary>
    private int RowCount => (Arranged.Count + ColumnCount - 1) / ColumnCount;

    private float LengthOf(int cells, Axis axis) =>
        cells * LayoutSize.Along(m_cellSize, axis) + Math.Max(0, cells - 1) * LayoutSize.Along(m_spacing, axis);
}

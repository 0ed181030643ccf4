using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A sprite cut into nine cells by its border, laid over an area.</summary>
public readonly struct NineSlice
{
    private readonly Vector4 m_x;
    private readonly Vector4 m_y;
    private readonly Vector4 m_u;
    private readonly Vector4 m_v;

    /// <param name="border">Left, bottom, right and top size of the outer cells in canvas units.</param>
    public NineSlice(Rect area, Sprite sprite, Vector4 border, float unitsPerPixel)
    {
        var padding = sprite.Padding * unitsPerPixel;
        var (outer, inner) = (sprite.OuterUv, sprite.InnerUv);
        m_x = new Vector4(area.X + padding.X, area.X + border.X, area.XMax - border.Z, area.XMax - padding.Z);
        m_y = new Vector4(area.Y + padding.Y, area.Y + border.Y, area.YMax - border.W, area.YMax - padding.W);
        m_u = new Vector4(outer.X, inner.X, inner.XMax, outer.XMax);
        m_v = new Vector4(outer.Y, inner.Y, inner.YMax, outer.YMax);
    }

    /// <summary>All nine cells together.</summary>
    public Rect Area => Rect.FromCorners(new Vector2(m_x.X, m_y.X), new Vector2(m_x.W, m_y.W));

    /// <summary>A cell's place and its part of the texture; columns count from the left, rows from the bottom.</summary>
    public (Rect Place, Rect Uv) Cell(int column, int row) => (Between(m_x, m_y, column, row), Between(m_u, m_v, column, row));

    /// <summary>Shrinks borders that don't fit between the edges, so that they just meet.</summary>
    public static Vector4 Fit(Vector4 border, Vector2 size)
    {
        var room = new Vector2(Room(border.X + border.Z, size.X), Room(border.Y + border.W, size.Y));
        return border * new Vector4(room, room.X, room.Y);
    }

    /// <summary>Draws all cells, or all but the middle.</summary>
    public void AddTo(Mesh mesh, Colour32 colour, bool hasCentre)
    {
        mesh.Reserve(hasCentre ? 9 : 8);
        for (var column = 0; column < 3; column++)
        {
            for (var row = 0; row < 3; row++)
            {
                if (column == 1 && row == 1 && !hasCentre)
                    continue;
                var (place, uv) = Cell(column, row);
                mesh.AddQuad(place, uv, colour);
            }
        }
    }

    private static float Room(float borders, float size) => borders != 0 && size < borders ? size / borders : 1;

    private static Rect Between(Vector4 columns, Vector4 rows, int column, int row) => Rect.FromCorners(
        new Vector2(columns[column], rows[row]), new Vector2(columns[column + 1], rows[row + 1]));
}

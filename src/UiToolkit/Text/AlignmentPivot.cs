using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

public static class AlignmentPivot
{
    /// <summary>The alignment as a place in a rectangle of size one, counted from the lower left corner.</summary>
    public static Vector2 Pivot(this Alignment alignment) =>
        new((int)alignment % 3 * 0.5f, 1 - (int)alignment / 3 * 0.5f);
}

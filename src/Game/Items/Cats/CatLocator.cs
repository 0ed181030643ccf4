using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>A seat for a cat in the world.</summary>
public sealed class CatLocator : Component
{
    /// <summary>The row, which says what stands before the cat and what behind it.</summary>
    public int RowIndex { get; set; }
}

namespace CrumbClub.Game.Items;

/// <summary>The season a piece belongs to.</summary>
public enum ItemCategory
{
    Basic,
    Christmas,
    Easter,
}

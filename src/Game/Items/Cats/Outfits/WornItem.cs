namespace CrumbClub.Game.Items;

/// <summary>Something a cat wears, and in which place.</summary>
internal readonly record struct WornItem(ItemVisual Visual, ItemType Type);

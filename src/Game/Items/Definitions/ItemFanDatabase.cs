using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The outfits.</summary>
public sealed class ItemFanDatabase : IndexedDatabase<ItemFanDefinition>;

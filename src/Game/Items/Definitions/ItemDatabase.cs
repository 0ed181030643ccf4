using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Every outfit piece. Players save positions in this table, so only ever append.</summary>
public sealed class ItemDatabase : IndexedDatabase<ItemDefinition>;

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Every buff of the game.</summary>
public sealed class BuffDatabase : IndexedDatabase<BuffDefinition>;

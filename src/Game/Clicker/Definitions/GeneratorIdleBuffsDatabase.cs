using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The tricks of every hired cat.</summary>
public sealed class GeneratorIdleBuffsDatabase : NamedDatabase<GeneratorBuffSetDefinition>;

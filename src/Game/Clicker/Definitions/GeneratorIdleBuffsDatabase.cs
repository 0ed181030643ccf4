using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The tricks of every idle cat.</summary>
public sealed class GeneratorIdleBuffsDatabase : NamedDatabase<GeneratorBuffSetDefinition>;

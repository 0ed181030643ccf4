using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The cats to hire, in the order in which they can be bought.</summary>
public sealed class GeneratorIdleDatabase : NamedDatabase<GeneratorDefinition>;

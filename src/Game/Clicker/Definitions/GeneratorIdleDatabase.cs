using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The idle cats, in the order they can be bought.</summary>
public sealed class GeneratorIdleDatabase : NamedDatabase<GeneratorDefinition>;

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The main cat.</summary>
public sealed class GeneratorClickerDatabase : NamedDatabase<GeneratorDefinition>
{
    public GeneratorDefinition GetDefinition() => Definitions[0];
}

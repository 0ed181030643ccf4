using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The player's cat.</summary>
public sealed class GeneratorClickerDatabase : NamedDatabase<GeneratorDefinition>
{
    public GeneratorDefinition GetDefinition() => Definitions[0];
}

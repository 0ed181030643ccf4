namespace CrumbClub.Game.Clicker;

/// <summary>From which level on output is multiplied by how much, for hired cats and for the player's cat.</summary>
public sealed class GeneratorLevelMultiplierDefinition
{
    public double GeneratorLevelBracket { get; init; }

    public double GeneratorMultiplier { get; init; }

    public double GeneratorClickerLevelBracket { get; init; }

    public double GeneratorClickerMultiplier { get; init; }
}

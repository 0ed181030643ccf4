namespace CrumbClub.Game.Social;

/// <summary>A plant in the garden.</summary>
public sealed class Plant(PlantDefinition definition)
{
    public PlantDefinition Definition { get; } = definition;
}

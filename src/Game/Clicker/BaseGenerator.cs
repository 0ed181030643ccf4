namespace CrumbClub.Game.Clicker;

/// <summary>A cat that turns food into output.</summary>
public abstract class BaseGenerator(GeneratorDefinition definition)
{
    public GeneratorDefinition Definition { get; } = definition;

    public string ID => Definition.ID;
}

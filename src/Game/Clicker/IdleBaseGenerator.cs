namespace CrumbClub.Game.Clicker;

/// <summary>A cat that eats by itself.</summary>
public class IdleBaseGenerator(GeneratorDefinition definition) : BaseGenerator(definition);

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The tricks a cat learns, in the order it learns them.</summary>
public sealed class GeneratorBuffSetDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public List<string> BuffIDs { get; init; } = [];
}

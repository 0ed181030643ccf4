namespace CrumbClub.Engine;

/// <summary>A drawing that is to become a sprite.</summary>
/// <param name="Name">Path below the art folder without its ending, such as "foods/donut_0".</param>
/// <param name="Options">Which parts, in which colours.</param>
/// <param name="Detail">Canvas units that a unit of the drawing covers: 0.5 for one shown at half its size.</param>
public sealed record ArtRequest(string Name, DrawingOptions? Options = null, float Detail = 1)
{
    internal ArtKey Key { get; } = new(Name, Detail, Options?.Key ?? "");
}

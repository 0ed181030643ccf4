namespace CrumbClub.Engine;

/// <summary>Identifies a sprite: requests that draw the same have equal keys.</summary>
internal readonly record struct ArtKey(string Name, float Detail, string Options);

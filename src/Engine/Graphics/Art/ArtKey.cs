namespace CrumbClub.Engine;

/// <summary>The same for requests that draw the same.</summary>
internal readonly record struct ArtKey(string Name, float Detail, string Options);

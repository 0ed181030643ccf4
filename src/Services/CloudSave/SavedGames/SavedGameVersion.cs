namespace CrumbClub.Services;

/// <summary>A saved game as somebody uploaded it; empty before the first upload.</summary>
/// <param name="Metadata">What is known of it.</param>
/// <param name="Data">The whole file.</param>
/// <param name="File">Its place among the saved games.</param>
public sealed record SavedGameVersion(SavedGameMetadata Metadata, byte[] Data, string File = "");

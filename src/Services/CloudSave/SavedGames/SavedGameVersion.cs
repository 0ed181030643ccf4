namespace CrumbClub.Services;

/// <summary>A saved game as somebody uploaded it; empty before the first upload.</summary>
public sealed record SavedGameVersion(SavedGameMetadata Metadata, byte[] Data);

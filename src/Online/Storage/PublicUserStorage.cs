namespace CrumbClub.Online;

/// <summary>A player's public summary.</summary>
public sealed class PublicUserStorage : PublicText;

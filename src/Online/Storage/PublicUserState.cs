namespace CrumbClub.Online;

/// <summary>A player's public text of the older kind.</summary>
public sealed class PublicUserState : PublicText;

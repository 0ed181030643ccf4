namespace CrumbClub.Game.Shell;

/// <summary>Something the player bought.</summary>
public sealed record TrackingIAPDefinition(string? ID, string? RewardID, int PriceTier);

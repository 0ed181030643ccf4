namespace CrumbClub.Game.Store;

/// <summary>Something the player bought.</summary>
public sealed record TrackingIAPDefinition(string? ID, string? RewardID, int PriceTier);

namespace CrumbClub.Game.Items;

/// <summary>An outfit piece by its id and stars.</summary>
public readonly record struct ItemMapping(string? ItemID, int ItemStarLevel);

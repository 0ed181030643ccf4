namespace CrumbClub.Game.Social;

/// <summary>What a player shows to friends.</summary>
public sealed class GamePublicUserStorage
{
    public string? UserName { get; set; }

    /// <summary>The main cat's colours as "#RRGGBB", by the name of their role.</summary>
    public Dictionary<string, string>? CatColours { get; set; }

    /// <summary>Position of its markings among the patterns.</summary>
    public int CatPattern { get; set; }

    /// <summary>Star level of each piece it wears, by id.</summary>
    public Dictionary<string, int>? ItemStarIds { get; set; }
}

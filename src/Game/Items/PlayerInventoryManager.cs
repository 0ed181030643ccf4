using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The outfit pieces the player owns.</summary>
public sealed class PlayerInventoryManager : SingletonInstance<PlayerInventoryManager>
{
    public List<PlayerItem> OwnedItems { get; } = [];

    /// <summary>Grants a copy; a star level of -1 leaves the stars to the piece.</summary>
    public void RewardItem(ItemDefinition definition, int starLevel, string source)
    {
        var stars = starLevel < 0 ? definition.StartingStarLevel : starLevel;
        if (OwnedItems.Find(item => item.ID == definition.ID && item.StarLevel == stars) is { } owned)
            owned.Count++;
        else
            OwnedItems.Add(new PlayerItem(definition, stars, 1));
    }
}

using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The outfit pieces the player owns, as saved.</summary>
public sealed class ClickerPlayerProfileItems
{
    public List<PlayerItemSaveData> OwnedItems { get; set; } = [];

    /// <summary>Pieces of an old save, until they are converted.</summary>
    public List<ItemSaveData_Deprecated>? Items { get; set; }

    /// <summary>Outfits of an old save, until they are converted.</summary>
    public List<ItemFanSaveData>? ItemFans { get; set; }

    /// <summary>Outfits that the player has put together.</summary>
    public List<OutfitSave>? Outfits { get; set; }

    /// <summary>Copies the wardrobe, together with saved pieces that this version of the game doesn't know.</summary>
    public void PopulateData(IEnumerable<PlayerItem> items, IEnumerable<PlayerItemSaveData> unknownItems) => OwnedItems =
        [.. items.Select(item => new PlayerItemSaveData(item.ID, item.Count, item.StarLevel)), .. unknownItems];

    public void PopulateOutfits(IEnumerable<FanItem> outfits, IEnumerable<OutfitSave> unknownOutfits) => Outfits =
    [
        .. outfits.Select(static outfit => new OutfitSave
        {
            ID = outfit.ID, Count = outfit.Count, StarLevel = outfit.StarLevel, WornBy = [.. outfit.EquippedFanIDs]
        }),
        .. unknownOutfits
    ];

    public void AddItem(string id, int starLevel)
    {
        var owned = OwnedItems.Find(item => item.ID == id && item.StarLevel == starLevel);
        if (owned == null)
            OwnedItems.Add(new PlayerItemSaveData(id, 1, starLevel));
        else
            owned.Count++;
    }

    /// <summary>Turns what an old save has into owned pieces.</summary>
    public void MigrateSaveTo1_3()
    {
        if (Items != null)
        {
            OwnedItems = [.. Items.Select(item
                => new PlayerItemSaveData(item.ID, (int)Math.Round(item.Level), (int)Math.Round(item.StarLevel)))];
            Items = null;
        }

        foreach (var outfit in ItemFans ?? [])
            MigrateOutfit(outfit.ID);
        ItemFans = null;
    }

    private void MigrateOutfit(string? id)
    {
        Log.Warning(LogID.GAME_CORE, "Migrating fan item: {0}", id);
        foreach (var itemID in App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(id)?.RequiredItemIDs ?? [])
        {
            Log.Warning(LogID.GAME_CORE, " - Add item: {0}", itemID);
            if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(itemID) is { } item)
                AddItem(itemID, item.StartingStarLevel);
        }
    }
}

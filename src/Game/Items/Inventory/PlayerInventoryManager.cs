/*
 * Loads the player's pieces from the profile on waking, grants new ones and picks out definitions
 * for stores and offers. The entries themselves live in the base class; this part adds the saved
 * pieces that have no definition and the filters over the item database. The methods that take a
 * result list add to it and leave clearing to the caller.
 */
using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The player's wardrobe.</summary>
public sealed partial class PlayerInventoryManager : InventoryManager<PlayerInventoryManager, PlayerItem, ItemDefinition>
{
    /// <summary>Upper limit when loading, since a damaged save may hold any number.</summary>
    private const int c_mostCopies = 100_000;

    private readonly List<PlayerItemSaveData> m_unknownItems = [];

    /// <summary>Saved pieces that this version of the game doesn't know; they are kept for one that does.</summary>
    public IReadOnlyList<PlayerItemSaveData> UnknownItems => m_unknownItems;

    private static ItemDatabase Database => App.DefinitionManager.GetItemDatabase();

    /// <summary>The collection's multiplier as screens show it.</summary>
    public static double GetCollectionBonusMultiplier() => ModeManager.Current == ModeType.EventMode
        ? 1
        : (Instance?.GetCollectionBonusMultiplierFromOwnedItem() ?? 1)
            * (FanInventoryManager.Instance?.GetCollectionBonusMultiplierFromOwnedItem() ?? 1);

    /// <summary>Grants one copy; star level -1 means the one the piece starts with.</summary>
    public void RewardItem(ItemDefinition itemDefinition, int starLevel, string source)
    {
        // Must be settled before GainItem, which would otherwise look for or create an entry at
        // star level -1.
        if (starLevel == -1)
            starLevel = itemDefinition.StartingStarLevel;
        var item = GainItem(itemDefinition.ID, starLevel, 1, itemDefinition);
        // New copies go to the end, so the last index is the one just granted: with 3 copies
        // before, the count is 4 and the slot 3.
        App.GameEventManager.ItemPurchased(item, item.Count - 1, source);
    }

    public void GetOwnedItemsByType(ItemType type, List<PlayerItem> result)
    {
        foreach (var item in OwnedItems)
        {
            if (item.Type == type)
                result.Add(item);
        }
    }

    /// <summary>Adds the pieces of that place that are unlocked and not owned.</summary>
    public void GetUnownedUnlockedItemDefinitions(
        ItemType type, bool includeEventItems, double worldProgression, List<ItemDefinition> result) =>
        Collect(result, item => item.Type == type && IsMissing(item, includeEventItems, worldProgression));

    public void GetUnownedUnlockedItemDefinitions(
        bool includeEventItems, double worldProgression, List<ItemDefinition> result) =>
        Collect(result, item => IsMissing(item, includeEventItems, worldProgression));

    /// <summary>
    /// Ownership plays no part here, so pieces the player already has are included.
    /// </summary>
    public void GetFOMOStoreItemDefinitions(double worldProgression, List<ItemDefinition> result) =>
        Collect(result, item => item.CanAppearInFOMO && item.UnlockProgressionLevel <= worldProgression);

    public void GetPlantItemDefinitions(double worldProgression, List<ItemDefinition> result) =>
        GetFOMOStoreItemDefinitions(worldProgression, result);

    /// <summary>
    /// Looks at the flag alone, whatever the player's progression.
    /// </summary>
    public void GetSubscriptionFOMOStoreItemDefinitions(List<ItemDefinition> result) =>
        Collect(result, item => item.CanAppearInFOMOSubs);

    public void GetDonutsFOMOStoreItemDefinitions(List<ItemDefinition> result) =>
        Collect(result, item => item.CanAppearInFOMODonuts);

    /// <summary>The pieces that are missing from parties' outfits the player has begun to collect.</summary>
    public void GetMissedEventItems(List<ItemDefinition> result)
    {
        foreach (var outfit in App.DefinitionManager.GetItemFanDatabase().Definitions)
        {
            // One party piece is enough to make an outfit pass, so its ordinary pieces are listed
            // too if they are missing.
            if (!outfit.EventOnly)
                continue;
            var missing = outfit.RequiredItemDefinitions.FindAll(item => !OwnsItemID(item.ID));
            // Fewer missing than required means that at least one is owned. Of 4 pieces with 1
            // owned, 3 are added; with none owned the outfit is skipped, and a complete one adds
            // nothing.
            if (missing.Count < outfit.RequiredItemDefinitions.Count)
                result.AddRange(missing);
        }
    }

    protected override PlayerItem CreateItemByID(ItemDefinition definition, int starLevel, int count) =>
        new(definition, starLevel, count);

    protected override void OnWake()
    {
        // Needs the profile to be loaded already.
        foreach (var saved in ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileItems.OwnedItems)
        {
            // Entries without copies are dropped, and not kept among the unknown ones either.
            if (saved.Count <= 0)
                continue;
            if (saved.ID is not null && Database.GetDefinitionByID(saved.ID) is { } definition)
            {
                // The limit holds for each saved entry. Two with the same id and star level end up
                // in one entry with their counts added.
                GainItem(saved.ID, saved.StarLevel, Math.Min(saved.Count, c_mostCopies), definition);
                continue;
            }
            Log.Warning(LogID.GAME_CORE, "Unknown item in the save: {0}", saved.ID);
            // Kept with its count as saved, without the upper limit.
            m_unknownItems.Add(saved);
        }
    }

    private static void Collect(List<ItemDefinition> result, Predicate<ItemDefinition> match) =>
        result.AddRange(Database.Definitions.FindAll(match));

    /// <summary>
    /// A level equal to the progression counts as unlocked, and owning the piece at any star level
    /// means that it isn't missing.
    /// </summary>
    private bool IsMissing(ItemDefinition item, bool includeEventItems, double worldProgression) =>
        item.UnlockProgressionLevel <= worldProgression && (includeEventItems || !item.EventOnly)
        && !OwnsItemID(item.ID);
}

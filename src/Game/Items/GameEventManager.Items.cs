/*
 * Spreads news about pieces and outfits from the inventories to whoever listens. Each event is
 * paired with a method that raises it, and the managers call that method once they have changed
 * their own state. Purchases and sales go to analytics first and then to the listeners.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public delegate void ItemMergedDelegate(AItem primaryItem, AItem[] mergeItems, AItem newItem);

    public event Action<PlayerItem, int>? OnItemEquipped;
    public void ItemEquipped(PlayerItem item, int slot) => OnItemEquipped.Tell(item, slot);

    public event Action<PlayerItem, int>? OnItemUnEquipped;
    public void ItemUnEquipped(PlayerItem item, int slot) => OnItemUnEquipped.Tell(item, slot);

    public event Action<PlayerItem, int>? OnItemPurchased;

    /// <summary>
    /// RewardItem passes the index of the newest copy as slot. The source goes to analytics and not
    /// to the listeners.
    /// </summary>
    public void ItemPurchased(PlayerItem item, int slot, string source)
    {
        App.AnalyticsManager.OnItemPurchased(item, source);
        OnItemPurchased.Tell(item, slot);
    }

    public event Action<AItem, int>? OnItemCountIncremented;
    public void ItemCountIncremented(AItem item, int count) => OnItemCountIncremented.Tell(item, count);

    /// <summary>
    /// Raised from within RemoveCount, before ConsumeItem takes an emptied entry out of the
    /// inventory. A listener can thus meet an entry with count 0 that still passes as owned.
    /// </summary>
    public event Action<AItem, int>? OnItemCountDecremented;
    public void ItemCountDecremented(AItem item, int count) => OnItemCountDecremented.Tell(item, count);

    public event ItemMergedDelegate? OnItemMerged;
    /// <summary>
    /// The three values travel as one tuple, which the static lambda unpacks. When this is raised,
    /// primaryItem may have no copies left.
    /// </summary>
    public void ItemMerged(AItem primaryItem, AItem[] mergeItems, AItem newItem) => OnItemMerged.Tell(
        (primaryItem, mergeItems, newItem), static (listener, news) => listener(news.primaryItem, news.mergeItems, news.newItem));

    public event Action<FanItem, string>? OnItemFanEquipped;
    public void ItemFanEquipped(FanItem item, string fanID) => OnItemFanEquipped.Tell(item, fanID);

    /// <summary>
    /// When a cat changes outfits, this comes for the old one before OnItemFanEquipped comes for
    /// the new one.
    /// </summary>
    public event Action<FanItem, string>? OnItemFanUnEquipped;
    public void ItemFanUnEquipped(FanItem item, string fanID) => OnItemFanUnEquipped.Tell(item, fanID);

    public event Action<FanItem>? OnItemFanCrafted;
    public void ItemFanCrafted(FanItem item) => OnItemFanCrafted.Tell(item);

    public event Action<PlayerItem>? OnItemSold;

    public void ItemSold(PlayerItem item, string sink)
    {
        App.AnalyticsManager.OnItemSold(item, sink);
        OnItemSold.Tell(item);
    }

    public event Action<CatStyle>? OnCatStyleChanged;
    public void CatStyleChanged(CatStyle style) => OnCatStyleChanged.Tell(style);
}

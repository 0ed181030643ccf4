/*
 * Turns pieces into a better one or into a reward. MergeItems checks everything before it touches
 * the inventory, then uses up the copies, gains the merged piece and passes it to a cat that lost
 * its own. SellItem takes one copy and pays out its reward. Both hold saves back until they are
 * done and then ask for an instant one.
 */
using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

// Merging and selling.
public sealed partial class PlayerInventoryManager
{
    public bool HaveEnoughStarLevelItemOfType(ItemType type, int starLevel, int count)
    {
        var found = 0;
        foreach (var item in OwnedItems)
        {
            if (item.Type != type || item.StarLevel != starLevel)
                continue;
            found += item.Count;
            if (found >= count)
                return true;
        }
        return false;
    }

    /// <summary>Uses up a copy of each piece for one copy of the first with one star more. Either all of it happens or nothing.</summary>
    public void MergeItems(PlayerItem primaryItem, PlayerItem?[] mergeItems)
    {
        // Empty places in the selection are dropped and don't count as pieces.
        PlayerItem[] partners = [.. mergeItems.OfType<PlayerItem>()];
        var starLevel = primaryItem.StarLevel + 1;
        if (!CanMerge(primaryItem, partners, starLevel))
            return;

        // One save, so that no file holds both the used pieces and the merged one, or neither.
        using (ProfileManager.Instance?.HoldSaves())
        {
            // Copied before anything is consumed, because RemoveCount clears the slots this is
            // read from.
            var wearers = primaryItem.EquippedBySlots.OfType<BaseGenerator>().ToList();
            // Also has to come before the consuming, since it works out who will lose a copy. The
            // primary piece with itself and one other as partners makes 2 copies.
            var absent = new PieceClaims(primaryItem, partners.Count(partner => partner == primaryItem) + 1);
            ConsumeItem(primaryItem, 1);
            foreach (var partner in partners)
                ConsumeItem(partner, 1);
            var merged = GainItem(primaryItem.ID, starLevel, 1, primaryItem.ItemDefinition);
            App.GameEventManager.ItemMerged(primaryItem, partners, merged);
            // RemoveCount moves wearers to free copies where it can, so a cat with nothing in this
            // place has lost its piece. The first such cat gets the merged one; if all kept
            // theirs, it stays unworn.
            wearers.Find(cat => !cat.IsEquipped(primaryItem.Type))?.EquipItem(merged, -1);
            absent.HandOn(merged);
            ProfileManager.SaveProfile(instant: true);
        }
    }

    /// <summary>Sells one copy.</summary>
    public void SellItem(PlayerItem item)
    {
        // Without a known reward nothing is sold, so no copy goes without payment.
        if (!Owns(item) || App.DefinitionManager.GetRewardByID(item.ItemDefinition.SellRewardID) is not { } reward)
        {
            Log.Error(LogID.GAME_CORE, "Cannot sell item {0}!", item.ID);
            return;
        }

        Log.Info(LogID.GAME_CORE, "Selling item: {0}", item.ID);
        using (ProfileManager.Instance!.HoldSaves())
        {
            ConsumeItem(item, 1);
            var wallet = ProfileManager.Instance.Wallet;
            // The reward is made pending first, then claimed from there.
            wallet.AddPendingReward(reward);
            wallet.ClaimPendingReward(reward, instant: false);
            App.GameEventManager.ItemSold(item, reward.ToString());
            ProfileManager.SaveProfile(instant: true);
        }
    }

    private bool CanMerge(PlayerItem primaryItem, PlayerItem[] partners, int starLevel)
    {
        // Looked up by the star level to be reached, not the present one.
        var rule = App.DefinitionManager.GetMergeRequirementDatabase().GetDefinitionByLevel(starLevel);
        if (Array.Find(partners, partner => !MergeRequirementUtils.CanMergeItem(rule, primaryItem, partner)) is { } wrong)
        {
            Log.Error(
                LogID.GAME_CORE, "Cannot merge {0} to StarLevel {1} with {2}! Something went wrong with UI!?",
                primaryItem.ID, starLevel, wrong.ID);
            return false;
        }

        var count = partners.Length + 1;
        // Also refuses when there is no rule, since null differs from any count. The primary piece
        // is included: two partners make 3.
        if (rule?.ItemCount != count)
        {
            Log.Error(
                LogID.GAME_CORE,
                "Cannot merge {0} to StarLevel {1}! Expected merge item count {2}, but got {3}! Something went wrong with UI!?",
                primaryItem.ID, starLevel, rule?.ItemCount, count);
            return false;
        }

        // What was chosen may have been used up for something else meanwhile.
        foreach (var entry in partners.Append(primaryItem).GroupBy(static item => item))
        {
            // The same entry can be chosen several times, so its copies are counted together. A
            // primary piece with itself as partner twice needs a count of at least 3.
            if (Owns(entry.Key) && entry.Key.Count >= entry.Count())
                continue;
            Log.Error(LogID.GAME_CORE, "Cannot merge {0}! It is not in the inventory any more!", entry.Key.ID);
            return false;
        }
        return true;
    }
}

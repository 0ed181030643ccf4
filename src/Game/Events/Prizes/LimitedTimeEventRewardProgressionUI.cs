/*
 * Shows a party's prizes and the player's progress on a track that Create has already built.
 * Initialize comes first: it keeps the definition, colours the bars and fills the icons, and until
 * then an update does nothing. UpdateProgressionWithWorldProgression can then be called for each
 * new trophy count to set the bars, the text for the next prize and the state of each step. Both
 * go through ShownRewards, so a slot's icon and its state belong to the same reward.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The prize track of a party: a bar that fills with each trophy, and the prizes along it.</summary>
public sealed partial class LimitedTimeEventRewardProgressionUI : Component
{
    private const int c_piecesPerStarLevel = 4;

    private LimitedTimeEventDefinition? m_definition;

    /// <summary>Only steps with a piece of the outfit are shown.</summary>
    public bool IsOnlyShowingOutfits { get; private set; }

    /// <summary>Darkens the prizes that weren't reached. Not used during a party, when they can still be won.</summary>
    public bool DarkenateUnreached { get; set; }

    /// <summary>Tells the trophies of the next prize, where there is room for it.</summary>
    public GameText? NextRewardText { get; set; }

    private List<PrizeSlot> Slots { get; } = [];

    /// <summary>One for each line.</summary>
    private List<ImageSlicedFilled> Bars { get; } = [];

    public void Initialize(LimitedTimeEventDefinition definition)
    {
        m_definition = definition;
        foreach (var bar in Bars)
            bar.Colour = PartyLook.BarColourOf(definition);
        PopulateItemIcons(definition);
    }

    public void UpdateProgressionWithWorldProgression(double trophies, ClickerPlayerProfileProgression progress)
    {
        // An empty list of rewards also ends here, since the lines below index into it.
        if (m_definition is not { RewardsDefinitions.Count: > 0 } definition)
            return;
        var rewards = definition.RewardsDefinitions;
        var last = LimitedTimeEventsManager.GetEarnedProgressionIndex(trophies, definition, IsOnlyShowingOutfits);
        var next = rewards[LimitedTimeEventsManager.GetCurrentProgressionIndex(trophies, definition, IsOnlyShowingOutfits)].Threshold;
        var before = last < 0 ? 0 : rewards[last].Threshold;
        // Counts the reached steps that have a slot. With outfits only, the reached rewards
        // without a piece take up no length on the bar.
        var filled = rewards.Take(last + 1).Count(reward => !IsOnlyShowingOutfits || reward.HasOutfitReward);
        // Each step gets the same length, whatever it costs. With 12 slots, thresholds 100, 200,
        // 300 and so on, and 250 trophies, it is (2 + 50 / 100) / 12, about 0.21. If next isn't
        // above before, nothing is left to divide by and the track is full.
        var share = next > before ? (filled + (trophies - before) / (next - before)) / Slots.Count : 1;
        // Splits the share over the lines: with two bars, 0.75 gives 1.5 and 0.5, so the first is
        // full and the second half full.
        for (var i = 0; i < Bars.Count; i++)
            Bars[i].FillAmount = (float)Math.Clamp(share * Bars.Count - i, 0, 1);

        if (NextRewardText != null)
        {
            if (trophies >= next)
                LocalizationUtil.SetText(NextRewardText, "");
            else
                LocalizationUtil.SetText(NextRewardText, "EventNextReward", Trophies(trophies, NextRewardText), next);
        }

        foreach (var (slot, i) in ShownRewards(definition))
        {
            var reward = rewards[i];
            var isReached = trophies >= reward.Threshold;
            slot.RewardThresholdPlate.SetActive(!isReached);
            slot.RewardThresholdText.Text = Trophies(reward.Threshold, slot.RewardThresholdText);
            slot.RewardThresholdTick.SetActive(isReached);
            // The index i counts in the full list of rewards, as the claimed index does, not in
            // the slots. An outfit is never passed as claimed here.
            slot.IconUi.ShowState(isReached, !reward.IsRewardAnOutfit && progress.LastClaimedProgressionReward >= i, DarkenateUnreached);
            slot.SubsIconUi.ShowState(
                isReached, !reward.IsSubsRewardAnOutfit && progress.LastClaimedProgressionSubsReward >= i, DarkenateUnreached);
        }
    }

    /// <summary>The trophy's icon has no margin, so it is set smaller than the number.</summary>
    private static string Trophies(double count, GameText label) =>
        $"<size=-8>{RichTextIconFormatter.FormatTrophyIconColour("", label.Colour)}</size>{count}";

    /// <summary>
    /// Pairs each slot with an index into the full list of rewards. If only rewards 1, 3 and 5 have
    /// a piece and only outfits are shown, slots 0, 1 and 2 get those. Zip stops at the shorter
    /// side, so spare slots stay untouched and spare rewards are left out.
    /// </summary>
    private IEnumerable<(PrizeSlot Slot, int Reward)> ShownRewards(LimitedTimeEventDefinition definition)
    {
        var shown = Enumerable.Range(0, definition.RewardsDefinitions.Count)
            .Where(i => !IsOnlyShowingOutfits || definition.RewardsDefinitions[i].HasOutfitReward);
        return Slots.Zip(shown);
    }

    private void PopulateItemIcons(LimitedTimeEventDefinition definition)
    {
        var pieces = definition.Outfit?.RequiredItemDefinitions ?? [];
        var (piece, main, bonus) = (0, 0, 0);
        foreach (var (slot, i) in ShownRewards(definition))
        {
            var reward = definition.RewardsDefinitions[i];
            // Pieces repeat once all were given: with four, the fifth outfit step shows the first
            // again. Both prizes of a step use the same piece, so it advances once per step, while
            // main and bonus count their outfits separately.
            var item = pieces.Count > 0 ? pieces[piece % pieces.Count] : null;
            Show(slot.IconUi, reward.RewardId, item, definition.StarLevels, ref main);
            Show(slot.SubsIconUi, reward.SubsRewardId, item, definition.StarLevelsSubs, ref bonus);
            if (reward.HasOutfitReward)
                piece++;
        }
    }

    private void Show(EventProgressionRewardIconUI icon, string rewardID, ItemDefinition? item, List<int> starLevels, ref int outfits)
    {
        if (!LimitedTimeEventDefinition.IsOutfitID(rewardID))
        {
            icon.Object.SetActive(!IsOnlyShowingOutfits);
            if (App.DefinitionManager.GetRewardByID(rewardID) is { } reward)
                icon.SetCurrencyType(reward);
            return;
        }

        icon.Object.SetActive(true);
        // The star level rises after every four outfits of a row: outfits 0 to 3 read entry 0, and
        // 4 to 7 read entry 1, so the list needs an entry for each four begun.
        if (item is not null)
            icon.SetItemIcon(item, starLevels[outfits / c_piecesPerStarLevel]);
        outfits++;
    }
}

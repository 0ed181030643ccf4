namespace CrumbClub.Game.Events;

// Which prizes a number of trophies earns, and which sticker level a number of hired cats.
public sealed partial class LimitedTimeEventsManager
{
    /// <summary>The highest prize that is reached; -1 for none.</summary>
    public static int GetEarnedProgressionIndex(
        double worldProgression, LimitedTimeEventDefinition definition, bool isOutfitOnly) =>
        definition.RewardsDefinitions.FindLastIndex(reward =>
            worldProgression >= reward.Threshold && (!isOutfitOnly || reward.HasOutfitReward));

    /// <summary>The prize that comes next, or the last one when there is none; -1 for an event without prizes.</summary>
    public static int GetCurrentProgressionIndex(
        double worldProgression, LimitedTimeEventDefinition definition, bool isOutfitOnly)
    {
        var earned = GetEarnedProgressionIndex(worldProgression, definition, isOutfitOnly);
        var next = definition.RewardsDefinitions.FindIndex(earned + 1, reward => !isOutfitOnly || reward.HasOutfitReward);
        return next < 0 ? definition.RewardsDefinitions.Count - 1 : next;
    }

    /// <summary>The level of the event's sticker, by the cats hired there.</summary>
    public static double GetCurrentStickerProgressionIndex(
        ClickerProfileEvents? eventSave, LimitedTimeEventDefinition definition)
    {
        var cats = eventSave?.EventClickerPlayerProfileGenerators.IdleGenerators.Count ?? 0;
        return Math.Max(0, definition.StickerThresholds.FindLastIndex(threshold => cats >= threshold));
    }
}

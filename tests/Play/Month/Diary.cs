/*
 * Turns the state of the game into pairs of kind and name, and keeps those it has not met before.
 * Look may be called at any number of moments between two calls of TakeNews, which hands over what
 * has gathered and starts a new list. What is known stays known, so a thing is news once in the
 * life of a diary. The managers must be there, so the game may not be booting during a look.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;

namespace CrumbClub.Play;

/// <summary>Remembers what a player has seen, and so what is new.</summary>
internal sealed class Diary
{
    /// <summary>
    /// Kind and name together, so the same ID may be news once as a friend and once as a plant.
    /// </summary>
    private readonly HashSet<string> m_known = [];
    private readonly List<(string Kind, string Name)> m_news = [];

    /// <summary>Notes what is new. What belongs to one way to play can't be seen from another.</summary>
    public void Look() => m_news.AddRange(All().Where(news => m_known.Add($"{news.Kind} {news.Name}")));

    /// <summary>Everything since the last time, by kind.</summary>
    public ILookup<string, string> TakeNews()
    {
        Look();
        // The lookup is a copy made at once; clearing the list afterwards does not empty it.
        var news = m_news.ToLookup(static news => news.Kind, static news => news.Name);
        m_news.Clear();
        return news;
    }

    private static IEnumerable<(string Kind, string Name)> All() => Lasting().Concat(OfToday());

    /// <summary>What only this day brings, and goes with it.</summary>
    private static IEnumerable<(string Kind, string Name)> OfToday()
    {
        if (LimitedTimeEventsManager.Instance!.CurrentDailyEvent is { } today)
        {
            // The date belongs to the name, or a goal that returns on another day would not be
            // new.
            foreach (var mission in today.Missions.Where(static mission => mission.MissionCompleted))
                yield return ("goal of the day", $"{mission.Definition.ID} {today.StartDate:MM-dd}");
        }
        if (ModeManager.Current == ModeType.EventMode && LimitedTimeEventsManager.Instance!.CurrentEvent is { } party)
            yield return ("party trophy", $"{WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression} {party.StartDate:MM-dd}");
        foreach (var letter in InboxManager.Instance!.Letters)
            yield return ("letter", letter.Message.GUID);
        foreach (var offer in StoreManager.Instance!.OfferManager.Running)
            yield return ("offer", offer.IAPDefinition.ProductId);
        var shelf = StoreManager.Instance!.FomoStoreManager;
        // A piece that returns with other stars counts as new.
        foreach (var (piece, stars) in shelf.FomoItems.Zip(shelf.FomoItemStarLevels))
            yield return ("on the shelf", $"{piece.ID} {stars}");
    }

    private static IEnumerable<(string Kind, string Name)> Lasting()
    {
        foreach (var feature in Enum.GetValues<FeatureID>().Where(FeatureUnlockManager.IsFeatureUnlocked))
            yield return ("feature", feature.ToString());
        var party = ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;
        var engine = ClickerEngine.Instance!;
        foreach (var cat in engine.BaseIdleGenerators)
        {
            // Each party has guests of its own, who learn everything anew.
            if (ModeManager.Current == ModeType.EventMode)
            {
                // Guests are told apart by party, and their tricks and limits are passed over.
                yield return ("guest", $"{party.CurrentEventID} {cat.GetCatID}");
                continue;
            }
            yield return ("friend", cat.ID);
            // Counts up from 0, so that tricks learned between two looks are all noted: an index
            // of 2 gives 0, 1 and 2, and one of -1 gives none.
            for (var trick = 0; trick <= cat.BuffUnlockIndex; trick++)
                yield return ("trick", $"{cat.ID} {trick}");
            // Noted only once it is above the limit the friend starts with. Unlike tricks, just
            // the present one is named, so two raises between looks are one piece of news.
            if (cat.LevelCapIndex > cat.Definition.LevelCapUnlockIndex)
                yield return ("limit", $"{cat.ID} {cat.LevelCapIndex}");
        }
        // With the level in the name, each new level seen is news as well.
        foreach (var power in engine.SkillsManager.Skills.Where(static power => power.IsUnlocked))
            yield return ("power", $"{power.Definition.ID} {power.Level}");
        foreach (var power in PrestigeManager.Instance!.PrestigeSkillsManager.UnlockedSkills)
            yield return ("golden power", $"{power.Definition.ID} {power.Level}");
        foreach (var piece in PlayerInventoryManager.Instance!.OwnedItems)
            yield return ("piece", $"{piece.ID} {piece.StarLevel}");
        foreach (var outfit in FanInventoryManager.Instance!.OwnedItems)
            yield return ("outfit", outfit.ID);
        foreach (var pot in Garden.Instance.Slots)
        {
            if (pot.Plant is { } plant)
                yield return ("plant", plant.Definition.ID);
        }
        foreach (var neighbour in SocialManager.Instance!.FriendIDs)
            yield return ("neighbour", $"{neighbour}");
        foreach (var sticker in LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager.StickerCollection)
            yield return ("sticker", $"{sticker.ID} {sticker.Level}");
        // Asks for the main mode by name, so that trophies and district are right during a party
        // too.
        var trophies = WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode);
        yield return ("trophy", $"{trophies.WorldProgression}");
        yield return ("district", $"{ProgressionThemeManager.Instance!.GetCurrentThemeIndex(trophies)}");
        if (ProgressionThemeManager.Instance!.CurrentFoodItem is { } food)
            yield return ("food", food.ID);
        yield return ("donuts in a run", $"{ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileTracking.HighestDailyDonutsCount}");
        for (var prize = 0; prize <= party.EventProgression.LastClaimedProgressionReward; prize++)
            yield return ("party prize", $"{party.CurrentEventID} {prize}");
        // Like the party's prizes, these are listed from the first to the last claimed, so several
        // taken between two looks are each noted.
        for (var prize = 0; prize <= ProgressionRewardManager.Instance!.LastClaimedRewardIndex; prize++)
            yield return ("map prize", $"{prize}");
    }
}

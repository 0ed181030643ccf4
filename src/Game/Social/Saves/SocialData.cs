using CrumbClub.Game.Events;

namespace CrumbClub.Game.Social;

/// <summary>Friends, gifts and the garden, as saved.</summary>
public sealed class SocialData
{
    public List<long> FriendDunvelIDs { get; set; } = [];

    /// <summary>One entry for each place in the garden; none for a locked one.</summary>
    public List<PlantSlot?> PlantSlots { get; set; } = [];

    public List<GachaEventSaveData> GachaEventSaveDataList { get; set; } = [];

    /// <summary>What friends sent and the player hasn't opened yet.</summary>
    public List<string> SocialGiftRewardIds { get; set; } = [];

    /// <summary>When the player last got new gifts to send, by the club's time.</summary>
    public long LastSocialGiftTime { get; set; }

    /// <summary>The name the game gave the player.</summary>
    public string DefaultNameSet { get; set; } = "";

    /// <summary>Copies the garden's present state into the save, but not before the saved one was loaded.</summary>
    public void PopulateData(Garden garden)
    {
        if (!garden.IsLoaded)
            return;
        // Pots that this version of the game doesn't have stay as they are.
        PlantSlots = [.. garden.Slots.Select(static slot => Garden.IsUnlocked(slot) ? slot.Note() : null), .. PlantSlots.Skip(garden.Slots.Count)];
        for (var i = 0; i < garden.SeedPacks.Count; i++)
        {
            if (i == GachaEventSaveDataList.Count)
                GachaEventSaveDataList.Add(new GachaEventSaveData());
            GachaEventSaveDataList[i].UpdateData("", garden.SeedPacks[i].GachaHistory);
        }
    }

    /// <summary>A place in the garden.</summary>
    public sealed class PlantSlot
    {
        public string? PlantId { get; set; }

        public GardenSlot.GrowthState GrowthState { get; set; }

        public GardenSlot.SlotState SlotState { get; set; }

        public long StartTime { get; set; }

        public long TimesWatered { get; set; }

        /// <summary>Whether the start time can be trusted; not saved.</summary>
        public bool StartTimeReliable { get; set; } = true;
    }
}

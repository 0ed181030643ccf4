using CrumbClub.Game.Events;

namespace CrumbClub.Game.Social;

/// <summary>Friends, gifts and the garden, as saved.</summary>
public sealed class SocialData
{
    public List<long> FriendDunvelIDs { get; set; } = [];

    /// <summary>One entry for each place in the garden; none for a locked one.</summary>
    public List<PlantSlot?> PlantSlots { get; set; } = [];

    public List<GachaEventSaveData> GachaEventSaveDataList { get; set; } = [];

    public List<string> SocialGiftRewardIds { get; set; } = [];

    public long LastSocialGiftTime { get; set; }

    public string DefaultNameSet { get; set; } = "";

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

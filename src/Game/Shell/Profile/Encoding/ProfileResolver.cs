using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using MessagePack;
using MessagePack.Formatters;

namespace CrumbClub.Game.Shell;

/// <summary>
/// The encoders of all profile records. The names are those in the players' saves, in their order there:
/// never rename or reorder them.
/// </summary>
public sealed class ProfileResolver : IFormatterResolver
{
    public static readonly ProfileResolver Instance = new();

    private static readonly Dictionary<Type, IMessagePackFormatter> s_lookup = new (Type Type, IMessagePackFormatter Formatter)[]
    {
        (typeof(ModeType), new GenericEnumFormatter<ModeType>()),
        (typeof(CurrencyType), new GenericEnumFormatter<CurrencyType>()),
        (typeof(GardenSlot.GrowthState), new GenericEnumFormatter<GardenSlot.GrowthState>()),
        (typeof(GardenSlot.SlotState), new GenericEnumFormatter<GardenSlot.SlotState>()),
        (typeof(ItemMapping), new ItemMappingFormatter()),
        Record<WalletSave>("WalletCurrencies", "PendingRewards", "PendingCurrency"),
        Record<ClickerPlayerProfileGenerators>("IdleGenerators", "ClickerGenerator"),
        Record<ClickerPlayerProfileProgression>(
            "ModeType", "WorldProgression", "Node", "SubNode", "IsLooping", "IsBossReady",
            "LastClaimedProgressionReward", "LastClaimedProgressionSubsReward", "NextProgressionRewardIDs",
            "CurrentBossAttempts", "CurrentMission", "NbMissionCompletedThisLevel"),
        Record<ClickerPlayerProfileSkills>("Skills"),
        Record<ClickerProfileEvents>(
            "HasClaimedEventRewards", "CurrentEventID", "EventProgression", "HasClaimedPreviousEventRewards",
            "PreviousEventID", "PreviousEventProgression", "EventClickerPlayerProfileGenerators",
            "ClickerPlayerProfileSkills", "EventBoostLevelFPS", "EventBoostLevelCoins", "FlashEventIsActive",
            "FlashEventID", "FlashEventStartTimeSeconds", "FlashEventExtendedCount", "LastSaveTimeSeconds",
            "DailyDonutEventSaveData", "DailyEventSaveData", "ExtensionCount"),
        Record<ClickerProfileEventStickers>("Stickers"),
        Record<ClickerPlayerProfilePrestigeSkills>("Skills"),
        Record<ClickerPlayerProfileStats>(
            "DailyDonutEventCompletionCount", "FriendAddedRewardIndex", "LastSavedTime", "HasBeenAskedToRate"),
        Record<ClickerPlayerProfileItems>("OwnedItems", "Items", "ItemFans", "Outfits"),
        Record<ClickerPlayerProfileTracking>(
            "PurchaseCount", "LastPlayedMode", "OV_SubNodesCompleted", "OV_NodesCompleted",
            "OV_WorldProgressionsCompleted", "Currencies", "HighestDailyDonutsCount",
            "HighestPrestigeCurrencyGainedAtOnce", "PurchaseHistory", "StartDate", "OV_PlayTimeSeconds"),
        Record<ClickerProfileEarningsMultiplier>("CurrentDuration", "CurrentMultiplier"),
        Record<ClickerPlayerProfileStore>(
            "GachaEventSaveData", "ItemDefinitionIDs", "FOMOItemPurchased", "FOMOItemStarLevel",
            "ItemDefinitionIDsSubscription", "FOMOItemPurchasedSubscription", "FOMOItemStarLevelSubscription",
            "ItemDefinitionIDsDonuts", "FOMOItemPurchasedDonuts", "FOMOItemStarLevelDonuts",
            "GardenItemPurchased", "SoftConversion", "SoftConversionEvents", "LimitBreakConversion",
            "ExpiryTimeConversions", "ExpiryTimeConversionsEvents", "AutoClickerRemainingDuration",
            "ExpiryTimeFOMO", "ExpiryTimeFOMOSubscription", "FreeGachaTime", "FirstTimeOfferCount",
            "CurrentOffers", "OfferFanOutfitIDs", "DoubleDownOffers", "GiftBuffs"),
        Record<ClickerProfileCatStyle>("SerializedValue", "CatPattern", "FriendCodeBuffLevel", "ShareCodes"),
        Record<SocialData>(
            "FriendDunvelIDs", "PlantSlots", "GachaEventSaveDataList", "SocialGiftRewardIds",
            "LastSocialGiftTime", "DefaultNameSet"),
        Record<WalletCurrency>("Value", "Type"),
        Record<PendingReward>("SerializedValue"),
        Record<GeneratorSave>(
            "ID", "Level", "BuffUnlockedCount", "LevelCapIndex", "FanEquippedItems", "EquipPresets",
            "ActivePreset"),
        Record<MissionSaveData>("ID", "CurrentValue", "MissionRewardClaimed"),
        Record<SkillSave>("DefinitionID", "CurrentCooldown", "IsUnlocked", "Level"),
        Record<DailyDonutEventSaveData>("ID", "StartTimeSeconds", "EndTimeSeconds", "AttemptsRemaining"),
        Record<DailyEventSaveData>("ID", "StartTimeSeconds", "EndTimeSeconds", "Missions", "DailySpinRewards"),
        Record<StickerSave>("ID", "Level"),
        Record<PlayerItemSaveData>("ID", "Count", "StarLevel"),
        Record<OutfitSave>("ID", "Count", "StarLevel", "WornBy"),
        Record<ItemSaveData_Deprecated>("ID", "Level", "StarLevel"),
        Record<ItemFanSaveData>("ID", "Level", "StarLevel", "IsUnlocked", "EquippedFanIDs"),
        Record<ClickerPlayerProfileTracking.CurrencyTracking>("CurrencyType", "OV_CurrencyGained", "OV_CurrencySpent"),
        Record<TrackingIAPDefinition>("ID", "RewardID", "PriceTier"),
        Record<ClickerPlayerProfileStore.OfferSave>("ID", "OutfitID", "ExpiryEpochTime"),
        Record<GiftBuffSave>("ID", "Duration"),
        Record<GachaEventSaveData>("ID", "EventGachaHistory"),
        Record<GachaEntrySave>("ID", "Count"),
        Record<SocialData.PlantSlot>("PlantId", "GrowthState", "SlotState", "StartTime", "TimesWatered"),
    }.ToDictionary(row => row.Type, row => row.Formatter);

    private ProfileResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => FormatterCache<T>.Formatter;

    private static (Type Type, IMessagePackFormatter Formatter) Record<T>(params string[] keys) where T : class
        => (typeof(T), new RecordFormatter<T>(keys));

    private static class FormatterCache<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter
            = s_lookup.GetValueOrDefault(typeof(T)) as IMessagePackFormatter<T>;
    }
}

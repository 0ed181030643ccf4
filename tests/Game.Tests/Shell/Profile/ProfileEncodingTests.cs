/*
 * Guards the MessagePack form of the player's profile, so that saves already written stay
 * readable. Some tests compare exact bytes or write, read and write again; others feed hand-made
 * bytes to the reader to settle what missing, null, repeated or wrong values become. Two more find
 * the saved record types by reflection and compare their names with the list in c_saved and with
 * their properties. Write, Read and Key turn records and names into hexadecimal text and back,
 * under one shared set of options.
 */
using System.Reflection;
using System.Text;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using MessagePack;
using MessagePack.Resolvers;

namespace CrumbClub.Game.Shell;

public sealed class ProfileEncodingTests
{
    /// <summary>What players' saves hold, in their order. New values follow these, and join them here once players have them.</summary>
    private const string c_saved = """
        WalletSave: WalletCurrencies PendingRewards PendingCurrency;
        ClickerPlayerProfileGenerators: IdleGenerators ClickerGenerator;
        ClickerPlayerProfileProgression: ModeType WorldProgression Node SubNode IsLooping IsBossReady LastClaimedProgressionReward
            LastClaimedProgressionSubsReward NextProgressionRewardIDs CurrentBossAttempts CurrentMission
            NbMissionCompletedThisLevel;
        ClickerPlayerProfileSkills: Skills;
        ClickerProfileEvents: HasClaimedEventRewards CurrentEventID EventProgression HasClaimedPreviousEventRewards PreviousEventID
            PreviousEventProgression EventClickerPlayerProfileGenerators ClickerPlayerProfileSkills EventBoostLevelFPS
            EventBoostLevelCoins FlashEventIsActive FlashEventID FlashEventStartTimeSeconds FlashEventExtendedCount
            LastSaveTimeSeconds DailyDonutEventSaveData DailyEventSaveData ExtensionCount;
        ClickerProfileEventStickers: Stickers;
        ClickerPlayerProfilePrestigeSkills: Skills;
        ClickerPlayerProfileStats: DailyDonutEventCompletionCount FriendAddedRewardIndex LastSavedTime HasBeenAskedToRate;
        ClickerPlayerProfileItems: OwnedItems Items ItemFans Outfits;
        ClickerPlayerProfileTracking: PurchaseCount LastPlayedMode OV_SubNodesCompleted OV_NodesCompleted
            OV_WorldProgressionsCompleted Currencies HighestDailyDonutsCount HighestPrestigeCurrencyGainedAtOnce PurchaseHistory
            StartDate OV_PlayTimeSeconds;
        ClickerProfileEarningsMultiplier: CurrentDuration CurrentMultiplier;
        ClickerPlayerProfileStore: GachaEventSaveData ItemDefinitionIDs FOMOItemPurchased FOMOItemStarLevel
            ItemDefinitionIDsSubscription FOMOItemPurchasedSubscription FOMOItemStarLevelSubscription ItemDefinitionIDsDonuts
            FOMOItemPurchasedDonuts FOMOItemStarLevelDonuts GardenItemPurchased SoftConversion SoftConversionEvents
            LimitBreakConversion ExpiryTimeConversions ExpiryTimeConversionsEvents AutoClickerRemainingDuration ExpiryTimeFOMO
            ExpiryTimeFOMOSubscription FreeGachaTime FirstTimeOfferCount CurrentOffers OfferFanOutfitIDs DoubleDownOffers GiftBuffs;
        ClickerProfileCatStyle: SerializedValue CatPattern FriendCodeBuffLevel ShareCodes;
        SocialData: FriendDunvelIDs PlantSlots GachaEventSaveDataList SocialGiftRewardIds LastSocialGiftTime DefaultNameSet;
        WalletCurrency: Value Type;
        PendingReward: SerializedValue;
        GeneratorSave: ID Level BuffUnlockedCount LevelCapIndex FanEquippedItems EquipPresets ActivePreset;
        MissionSaveData: ID CurrentValue MissionRewardClaimed;
        SkillSave: DefinitionID CurrentCooldown IsUnlocked Level;
        DailyDonutEventSaveData: ID StartTimeSeconds EndTimeSeconds AttemptsRemaining;
        DailyEventSaveData: ID StartTimeSeconds EndTimeSeconds Missions DailySpinRewards;
        StickerSave: ID Level;
        PlayerItemSaveData: ID Count StarLevel;
        OutfitSave: ID Count StarLevel WornBy;
        ItemSaveData_Deprecated: ID Level StarLevel;
        ItemFanSaveData: ID Level StarLevel IsUnlocked EquippedFanIDs;
        CurrencyTracking: CurrencyType OV_CurrencyGained OV_CurrencySpent;
        TrackingIAPDefinition: ID RewardID PriceTier;
        OfferSave: ID OutfitID ExpiryEpochTime;
        GiftBuffSave: ID Duration;
        GachaEventSaveData: ID EventGachaHistory;
        GachaEntrySave: ID Count;
        PlantSlot: PlantId GrowthState SlotState StartTime TimesWatered;
        """;

    /// <summary>
    /// The resolvers are asked in this order, so the profile's own formatters win and the standard
    /// ones serve only the types it does not know.
    /// </summary>
    private static readonly MessagePackSerializerOptions s_options = MessagePackSerializerOptions.Standard
        .WithResolver(CompositeResolver.Create(ProfileResolver.Instance, StandardResolver.Instance));

    /// <summary>
    /// Pairs a record with the start of its expected bytes in lowercase hexadecimal. ItemMapping is
    /// the odd one: its bytes hold the values alone, without member names.
    /// </summary>
    public static TheoryData<object, string> Encodings => new()
    {
        {
            new MissionSaveData("m1", 3, false),
            "83a24944a26d31ac43757272656e7456616c7565cb4008000000000000b44d697373696f6e526577617264436c61696d6564c2"
        },
        { new ItemMapping("x", 2), "92a17802" },
        {
            new ClickerPlayerProfileTracking.CurrencyTracking { CurrencyType = CurrencyType.SocialGift, OV_CurrencySpent = 5 },
            $"83{Key("CurrencyType")}10{Key("OV_CurrencyGained")}cb0000000000000000{Key("OV_CurrencySpent")}cb4014000000000000"
        },
        { new GachaEntrySave(null, -100), $"82{Key("ID")}c0{Key("Count")}d09c" },
        { new WalletCurrency(CurrencyType.Premium, 1.5), $"82{Key("Value")}cb3ff0000000000000{Key("Type")}01" },
    };

    /// <summary>
    /// The records are filled with nested ones, so that the inner formatters are exercised too.
    /// Among the values are a null inside a list and a number of 2 to the power of 40, which would
    /// not survive being cut to 32 bits.
    /// </summary>
    public static TheoryData<object> ChunkRecords =>
    [
        new WalletSave { WalletCurrencies = [new(CurrencyType.Soft, 9)], PendingRewards = [new RewardDefinition { ID = "r" }] },
        new ClickerPlayerProfileGenerators { IdleGenerators = [new() { FanEquippedItems = [new("x", 2)] }] },
        new ClickerPlayerProfileProgression { CurrentMission = new("m", 1, true) },
        new ClickerPlayerProfileSkills { Skills = [new("s", 1, true, 2)] },
        new ClickerProfileEvents { DailyEventSaveData = new("d", 1, 2, [new("m", 1, true)], ["r"]) },
        new ClickerProfileEventStickers { Stickers = [new("s", 1)] },
        new ClickerPlayerProfilePrestigeSkills(),
        new ClickerPlayerProfileStats { LastSavedTime = 7 },
        new ClickerPlayerProfileItems { OwnedItems = [new("x", 1, 2)], Items = [new("y", 1, 2)], ItemFans = [new("z", 1, 2, true, ["a"])], Outfits = [new() { ID = "o", WornBy = ["a"] }] },
        new ClickerPlayerProfileTracking { PurchaseHistory = [new("p", "r", 3)], Currencies = [new()] },
        new ClickerProfileEarningsMultiplier { CurrentDuration = 7 },
        new ClickerPlayerProfileStore { CurrentOffers = [new("o", null, 5)], DoubleDownOffers = { ["r"] = new("x", 2) }, GiftBuffs = [new("b", 9)] },
        new ClickerProfileCatStyle { CatPattern = 3 },
        new SocialData { FriendDunvelIDs = [1L << 40], PlantSlots = [null, new() { PlantId = "p" }], GachaEventSaveDataList = [new("g", [new("e", 1)])] },
    ];

    /// <summary>
    /// Two hexadecimal digits make a byte, so the slices leave out just the count. A value added at
    /// the end of a record therefore passes, while one added in the middle shifts the bytes and
    /// fails.
    /// </summary>
    [Theory, MemberData(nameof(Encodings), DisableDiscoveryEnumeration = true)]
    public void RecordsHaveTheirBytes(object record, string bytes) =>
        // The first byte counts the values, and more may follow.
        Assert.StartsWith(bytes[2..], Write(record)[2..], StringComparison.Ordinal);

    /// <summary>
    /// Compares the bytes of two writes instead of the objects, so the record types need no
    /// equality of their own. The runtime type is passed along because the parameter is only an
    /// object.
    /// </summary>
    [Theory, MemberData(nameof(ChunkRecords), DisableDiscoveryEnumeration = true)]
    public void EveryRecordComesBackAsItWas(object record)
    {
        var bytes = Write(record);
        var read = MessagePackSerializer.Deserialize(record.GetType(), Convert.FromHexString(bytes), s_options)!;
        Assert.Equal(bytes, Write(read));
    }

    [Fact]
    public void SavedValuesKeepTheirNamesAndTheirOrder()
    {
        // Keyed by the short type name, as in c_saved. A listed type that no longer exists makes
        // the lookup below throw, which fails the test as well.
        var records = SavedValues().ToDictionary(static record => record.Type.Name, static record => record.Names);
        var moved = new List<string>();
        foreach (var line in c_saved.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            // Line breaks count as separators, so an entry may run over several lines. The first
            // word is the type and the rest are its values in order.
            var words = line.Split((char[])[':', ' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
            // A name must stand at its listed place. With a new value put before Node, Node would
            // be found at 3 instead of 2 and be reported; a missing name gives -1 and is reported
            // too. Only the first per type is kept, since one insertion moves all that follow.
            // Values added after the listed ones pass.
            moved.AddRange(words[1..].Where((name, place) => records[words[0]].IndexOf(name) != place).Take(1).Select(name => $"{words[0]}.{name}"));
        }
        Assert.Empty(moved);
    }

    /// <summary>
    /// Looks for properties that hold a value but are not written. The accepted exceptions are
    /// listed by name, so a new property fails here until it is either saved or added to that list.
    /// </summary>
    [Fact]
    public void EveryPropertyOfARecordIsSaved()
    {
        var forgotten = new List<string>();
        foreach (var (type, saved) in SavedValues())
        {
            // A property counts as holding a value when it has the field that C# creates for an
            // automatic property. Properties computed from others have none and are passed over.
            forgotten.AddRange(type.GetProperties()
                .Where(property => HoldsAValue(type, property.Name) && !saved.Contains(property.Name))
                .Select(property => $"{type.Name}.{property.Name}"));
        }
        // The first two are saved as texts, the others are of no use later.
        Assert.Equal(
            ["ClickerProfileCatStyle.CatStyle", "PendingReward.Reward", "PlantSlot.StartTimeReliable", "WalletCurrency.PreviousValue"],
            forgotten.Order(StringComparer.Ordinal));

        // The others show a saved value in another form.
        static bool HoldsAValue(Type type, string property) =>
            type.GetField($"<{property}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) is not null;
    }

    [Fact]
    public void WhatASaveLacksIsZeroAndNeverAListTheGameWouldMiss()
    {
        // The byte 80 is an empty map, a record saved without any values. Numbers then read as 0,
        // while this list of reward IDs stays null, unlike the lists below.
        var progression = Read<ClickerPlayerProfileProgression>("80");
        Assert.Equal(0, progression.LastClaimedProgressionReward);
        Assert.Null(progression.NextProgressionRewardIDs);

        // Here the value is present but null, and the list must still come out empty instead of
        // null.
        Assert.Empty(Read<ClickerPlayerProfileItems>("81" + Key("OwnedItems") + "c0").OwnedItems);
        Assert.Empty(Read<WalletSave>("80").WalletCurrencies);
        Assert.Null(Read<ClickerProfileCatStyle>("80").CatStyle);

        // The map holds two values: a null SoftConversion, and outfits for the offers a and b. The
        // outfit of a is an empty text, so that entry is dropped and only b remains.
        var store = Read<ClickerPlayerProfileStore>("82" + Key("SoftConversion") + "c0"
            + Key("OfferFanOutfitIDs") + "82" + Key("a") + Key("") + Key("b") + Key("outfit"));
        // Null and missing end alike: SoftConversion was null, GardenItemPurchased was absent, and
        // both become five times false.
        Assert.Equal(new bool[5], store.SoftConversion);
        Assert.Equal(new bool[5], store.GardenItemPurchased);
        Assert.Equal("", store.GachaEventSaveData.ID);
        Assert.Equal(["b"], store.OfferFanOutfitIDs.Keys);
    }

    [Fact]
    public void MembersMayComeInAnyOrderTwiceOrUnknown()
    {
        // Five pairs: CurrentValue as an integer although it is written as a double, an unknown
        // name whose whole list must be skipped, an ID, a null in place of a name, and the ID
        // again. The later ID wins, and the absent MissionRewardClaimed becomes false.
        var mission = Read<MissionSaveData>("85" + Key("CurrentValue") + "07" + Key("Unknown") + "9192a17802"
            + Key("ID") + Key("first") + "c0" + "05" + Key("ID") + Key("second"));

        Assert.Equal(new MissionSaveData("second", 7, false), mission);
    }

    [Fact]
    public void WhatCannotBeReadFailsInsteadOfBeingGuessed()
    {
        // The list holds one null, but ItemMapping is a struct and cannot be null. The serializer
        // wraps the error on its way out, so the message is taken from the innermost exception.
        var error = Assert.Throws<MessagePackSerializationException>(() => Read<List<ItemMapping>>("91c0"));
        Assert.Equal("typecode is null, struct not supported", error.GetBaseException().Message);
        // The value is the boolean true where a number belongs, and it must not be turned into 1.
        Assert.Throws<MessagePackSerializationException>(() => Read<MissionSaveData>("81" + Key("CurrentValue") + "c3"));
    }

    [Fact]
    public void LooksAndRewardsAreSavedAsText()
    {
        var save = new ClickerProfileCatStyle { CatStyle = new CatStyle("ginger") };
        Assert.Equal("ginger", Read<ClickerProfileCatStyle>(Write(save)).CatStyle!.ID);

        // The second pending reward has no definition, and only the first may come back.
        var wallet = new WalletSave { PendingRewards = [new RewardDefinition { ID = "r", PremiumCurrencyValue = 5 }, new PendingReward()] };
        Assert.Equal(5, Assert.Single(Read<WalletSave>(Write(wallet)).PendingRewards).Reward!.PremiumCurrencyValue);
    }

    /// <summary>The type of each record, and the names under which its values are saved.</summary>
    private static IEnumerable<(Type Type, List<string> Names)> SavedValues()
    {
        // The types are found through the resolver instead of a list, so a newly registered record
        // is checked without any change here.
        foreach (var type in typeof(ProfileResolver).Assembly.GetTypes().Where(IsRecord))
        {
            // Reading an empty map yields a record with default values. Writing it again shows the
            // names in the order the formatter really uses, whatever the order of the properties.
            var record = MessagePackSerializer.Deserialize(type, new byte[] { 0x80 }, s_options)!;
            var reader = new MessagePackReader(Convert.FromHexString(Write(record)));
            var names = new List<string>();
            // The header gives the number of pairs. After each name its value must be skipped, or
            // the next read would take the value for a name.
            for (var left = reader.ReadMapHeader(); left > 0; left--)
            {
                names.Add(reader.ReadString()!);
                reader.Skip();
            }
            yield return (type, names);
        }

        // Asks the resolver for a formatter of the type by way of reflection, as the type is known
        // only at run time. Open generic types are ruled out first, because they cannot be used
        // for such a call. A type without a formatter gives null and is left out, as is one whose
        // formatter is not generic.
        static bool IsRecord(Type type) => type is { IsClass: true, ContainsGenericParameters: false }
            && typeof(ProfileResolver).GetMethod(nameof(ProfileResolver.GetFormatter))!.MakeGenericMethod(type)
                .Invoke(ProfileResolver.Instance, null)?.GetType() is { IsGenericType: true };
    }

    /// <summary>
    /// Builds a MessagePack short string: one byte of 0xa0 plus the length, then the text. "ID"
    /// becomes a24944. The form holds up to 31 bytes, and the length is counted in characters, so
    /// names must be short and plain ASCII.
    /// </summary>
    private static string Key(string name)
        => Convert.ToHexStringLower([(byte)(0xa0 + name.Length), .. Encoding.UTF8.GetBytes(name)]);

    /// <summary>
    /// Lowercase digits matter here, because results are compared as text with the expected bytes
    /// and with what Key returns.
    /// </summary>
    private static string Write(object record)
        => Convert.ToHexStringLower(MessagePackSerializer.Serialize(record.GetType(), record, s_options));

    private static T Read<T>(string bytes) => MessagePackSerializer.Deserialize<T>(Convert.FromHexString(bytes), s_options);
}

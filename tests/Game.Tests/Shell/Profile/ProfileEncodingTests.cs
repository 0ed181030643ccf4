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
    private static readonly MessagePackSerializerOptions s_options = MessagePackSerializerOptions.Standard
        .WithResolver(CompositeResolver.Create(ProfileResolver.Instance, StandardResolver.Instance));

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

    public static TheoryData<object, string> ChunkRecords => new()
    {
        { new WalletSave { WalletCurrencies = [new(CurrencyType.Soft, 9)], PendingRewards = [new RewardDefinition { ID = "r" }] }, "83" },
        { new ClickerPlayerProfileGenerators { IdleGenerators = [new() { FanEquippedItems = [new("x", 2)] }] }, "82" },
        { new ClickerPlayerProfileProgression { CurrentMission = new("m", 1, true) }, "8c" },
        { new ClickerPlayerProfileSkills { Skills = [new("s", 1, true, 2)] }, "81" },
        { new ClickerProfileEvents { DailyEventSaveData = new("d", 1, 2, [new("m", 1, true)], ["r"]) }, "de0012" },
        { new ClickerProfileEventStickers { Stickers = [new("s", 1)] }, "81" },
        { new ClickerPlayerProfilePrestigeSkills(), "81" },
        { new ClickerPlayerProfileStats { LastSavedTime = 7 }, "84" },
        { new ClickerPlayerProfileItems { OwnedItems = [new("x", 1, 2)], Items = [new("y", 1, 2)], ItemFans = [new("z", 1, 2, true, ["a"])], Outfits = [new() { ID = "o", WornBy = ["a"] }] }, "84" },
        { new ClickerPlayerProfileTracking { PurchaseHistory = [new("p", "r", 3)], Currencies = [new()] }, "8b" },
        { new ClickerProfileEarningsMultiplier { CurrentDuration = 7 }, "82" },
        { new ClickerPlayerProfileStore { CurrentOffers = [new("o", null, 5)], DoubleDownOffers = { ["r"] = new("x", 2) } }, "de0018" },
        { new ClickerProfileCatStyle { CatPattern = 3 }, "84" },
        { new SocialData { FriendDunvelIDs = [1L << 40], PlantSlots = [null, new() { PlantId = "p" }], GachaEventSaveDataList = [new("g", [new("e", 1)])] }, "86" },
    };

    [Theory, MemberData(nameof(Encodings), DisableDiscoveryEnumeration = true)]
    public void RecordsHaveTheirBytes(object record, string bytes) => Assert.Equal(bytes, Write(record));

    [Theory, MemberData(nameof(ChunkRecords), DisableDiscoveryEnumeration = true)]
    public void EveryRecordComesBackAsItWas(object record, string start)
    {
        var bytes = Write(record);
        Assert.StartsWith(start, bytes, StringComparison.Ordinal);
        var read = MessagePackSerializer.Deserialize(record.GetType(), Convert.FromHexString(bytes), s_options)!;
        Assert.Equal(bytes, Write(read));
    }

    [Fact]
    public void EveryPropertyOfARecordIsSaved()
    {
        var forgotten = new List<string>();
        foreach (var type in typeof(ProfileResolver).Assembly.GetTypes().Where(IsRecord))
        {
            var record = MessagePackSerializer.Deserialize(type, new byte[] { 0x80 }, s_options)!;
            var saved = MessagePackSerializer.Deserialize<Dictionary<string, object>>(Convert.FromHexString(Write(record)));
            forgotten.AddRange(type.GetProperties()
                .Where(property => HoldsAValue(type, property.Name) && !saved.ContainsKey(property.Name))
                .Select(property => $"{type.Name}.{property.Name}"));
        }
        // The first two are saved as texts, the others are of no use later.
        Assert.Equal(
            ["ClickerProfileCatStyle.CatStyle", "PendingReward.Reward", "PlantSlot.StartTimeReliable", "WalletCurrency.PreviousValue"],
            forgotten.Order(StringComparer.Ordinal));

        // The others show a saved value in another form.
        static bool HoldsAValue(Type type, string property) =>
            type.GetField($"<{property}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) is not null;

        static bool IsRecord(Type type) => type is { IsClass: true, ContainsGenericParameters: false }
            && typeof(ProfileResolver).GetMethod(nameof(ProfileResolver.GetFormatter))!.MakeGenericMethod(type)
                .Invoke(ProfileResolver.Instance, null)?.GetType() is { IsGenericType: true };
    }

    [Fact]
    public void WhatASaveLacksIsZeroAndNeverAListTheGameWouldMiss()
    {
        var progression = Read<ClickerPlayerProfileProgression>("80");
        Assert.Equal(0, progression.LastClaimedProgressionReward);
        Assert.Null(progression.NextProgressionRewardIDs);

        Assert.Empty(Read<ClickerPlayerProfileItems>("81" + Key("OwnedItems") + "c0").OwnedItems);
        Assert.Empty(Read<WalletSave>("80").WalletCurrencies);
        Assert.Null(Read<ClickerProfileCatStyle>("80").CatStyle);

        var store = Read<ClickerPlayerProfileStore>("82" + Key("SoftConversion") + "c0"
            + Key("OfferFanOutfitIDs") + "82" + Key("a") + Key("") + Key("b") + Key("outfit"));
        Assert.Equal(new bool[5], store.SoftConversion);
        Assert.Equal(new bool[5], store.GardenItemPurchased);
        Assert.Equal("", store.GachaEventSaveData.ID);
        Assert.Equal(["b"], store.OfferFanOutfitIDs.Keys);
    }

    [Fact]
    public void MembersMayComeInAnyOrderTwiceOrUnknown()
    {
        var mission = Read<MissionSaveData>("85" + Key("CurrentValue") + "07" + Key("Unknown") + "9192a17802"
            + Key("ID") + Key("first") + "c0" + "05" + Key("ID") + Key("second"));

        Assert.Equal(new MissionSaveData("second", 7, false), mission);
    }

    [Fact]
    public void WhatCannotBeReadFailsInsteadOfBeingGuessed()
    {
        var error = Assert.Throws<MessagePackSerializationException>(() => Read<List<ItemMapping>>("91c0"));
        Assert.Equal("typecode is null, struct not supported", error.GetBaseException().Message);
        Assert.Throws<MessagePackSerializationException>(() => Read<MissionSaveData>("81" + Key("CurrentValue") + "c3"));
    }

    [Fact]
    public void LooksAndRewardsAreSavedAsText()
    {
        var save = new ClickerProfileCatStyle { CatStyle = new CatStyle("ginger") };
        Assert.Equal("ginger", Read<ClickerProfileCatStyle>(Write(save)).CatStyle!.ID);

        var wallet = new WalletSave { PendingRewards = [new RewardDefinition { ID = "r", PremiumCurrencyValue = 5 }, new PendingReward()] };
        Assert.Equal(5, Assert.Single(Read<WalletSave>(Write(wallet)).PendingRewards).Reward!.PremiumCurrencyValue);
    }

    private static string Key(string name)
        => Convert.ToHexStringLower([(byte)(0xa0 + name.Length), .. Encoding.UTF8.GetBytes(name)]);

    private static string Write(object record)
        => Convert.ToHexStringLower(MessagePackSerializer.Serialize(record.GetType(), record, s_options));

    private static T Read<T>(string bytes) => MessagePackSerializer.Deserialize<T>(Convert.FromHexString(bytes), s_options);
}

using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Store;

public sealed class PurchaseTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("shop").FullName;
    private readonly string m_killed = Directory.CreateTempSubdirectory("killed").FullName;

    private static StoreManager Store => StoreManager.Instance!;

    private static double Gems => ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.Premium).Value;

    public void Dispose()
    {
        Directory.Delete(m_folder, recursive: true);
        Directory.Delete(m_killed, recursive: true);
    }

    /// <summary>Whatever step the game is killed at, the next start knows either the stamps or the gems.</summary>
    [Theory]
    [InlineData("started", 5, 0)]
    [InlineData("taken", 5, 0)]
    [InlineData("ended", 5, 0)]
    [InlineData("bought", 2, 300)]
    [InlineData("claimed", 2, 300)]
    public void StampsAndGoodsAgreeAtEachStep(string step, int stamps, double gems)
    {
        using (var kitchen = new Kitchen(m_folder))
        {
            GiveStamps(5);
            ProfileManager.SaveProfile(instant: true);
            App.GameEventManager.OnIAPPurchaseStarted += _ => Kill("started");
            Store.IAPManager.Stamps.Changed += () => Kill("taken");
            App.GameEventManager.OnIAPPurchaseEnded += (_, _) => Kill("ended");
            var pack = Store.Catalogue.Find("gems_3")!;
            Assert.Equal(PurchaseState.Success, Store.IAPManager.Purchase(pack, pack.PriceTier));
            Kill("bought");
            IAPManager.Claim(pack);
            Kill("claimed");
        }

        using var next = new Kitchen(m_killed);
        ProfileManager.Instance!.Wallet.ClaimPendingRewards(instant: true);
        ProfileManager.Instance.Wallet.ClaimPendingCurrencies();
        Assert.Equal((stamps, gems), (PawStamps.Count, Gems));

        void Kill(string at)
        {
            // Somebody who listens may want to save.
            ProfileManager.SaveProfile(instant: true);
            if (at == step)
                File.Copy(Path.Combine(m_folder, "CoreSave.sav"), Path.Combine(m_killed, "CoreSave.sav"), overwrite: true);
        }
    }

    [Fact]
    public void WhatWasPaidForComesAlthoughItCannotBeShown()
    {
        using var kitchen = new Kitchen(m_folder);
        kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        GiveStamps(5);
        var (pack, shelf, bus) = (Store.Catalogue.Find("gems_3")!, Store.FomoStoreManager, App.GameEventManager);
        shelf.SetFomoItems(["berry_hat"], [0]);
        Store.IAPManager.Stamps.Changed += Fail;
        Store.OfferManager.Changed += Fail;
        shelf.Changed += Fail;
        bus.OnIAPPurchaseStarted += static _ => Fail();
        bus.OnIAPPurchaseEnded += static (_, _) => Fail();
        bus.OnItemPurchased += static (_, _) => Fail();
        bus.OnFOMOItemPurchased += static (_, _, _) => Fail();
        bus.OnRewardedAdEnded += static _ => Fail();
        Assert.Equal(PurchaseState.Success, Store.IAPManager.Purchase(pack, pack.PriceTier));
        IAPManager.Claim(pack);
        Assert.True(shelf.Purchase(0));
        AdsManager.BreakScreen = static _ => AdsManager.EndBreak(AdsManager.ShowResult.Finished);
        var isPaid = false;
        RewardedBreak.Offer("", "", new("", "", ""), () => isPaid = true);
        AdsManager.BreakScreen = null;
        Assert.True(isPaid);

        static void Fail() => throw new InvalidDataException("A picture is missing.");
    }

    [Fact]
    public void WhatMakesStrongerIsSoldOnceAndLastsForGood()
    {
        using (var kitchen = new Kitchen(m_folder))
        {
            kitchen.Game.Add<TrackingManager>();
            GiveStamps(10);
            var (first, second) = (Store.Catalogue.Find("friend_bundle_1")!, Store.Catalogue.Find("friend_bundle_2")!);
            Assert.Equal(PurchaseState.Success, Buy(first));
            Assert.Equal(1.5, kitchen.Engine.PurchaseMultiplier);
            Assert.Equal(PurchaseState.Cancelled, Buy(first));
            Assert.Equal(PurchaseState.Success, Buy(second));
            Assert.Equal(PurchaseState.Failed, Buy(Store.Catalogue.Find("gems_3")!));
            Assert.Equal((2.25, 2), (kitchen.Engine.PurchaseMultiplier, PawStamps.Count));
        }

        using var next = new Kitchen(m_folder);
        next.Engine.CalculatePurchaseMultiplier();
        Assert.Equal(2.25, next.Engine.PurchaseMultiplier);

        static PurchaseState Buy(IAPDefinition pack) => Store.IAPManager.Purchase(pack, pack.PriceTier);
    }

    [Fact]
    public void EachDayBringsAStampUntilTheCardIsFull()
    {
        using var kitchen = new Kitchen(m_folder);
        Visit(0, 1);
        Visit(0.4, 1);
        Visit(0.2, 2);
        Visit(3, 3);
        for (var day = 4; day < 14; day++)
            Visit(1, Math.Min(day, 10));
        Assert.True(Store.IAPManager.Stamps.Take(10));
        // A calendar that was ahead for once doesn't close the shop for years.
        DefaultSave.Instance.SetDouble("store:coupons:day", 4e9);
        Visit(0, 0);
        Visit(1, 1);
        // One that was a day ahead, around midnight, has had that day's stamp.
        DefaultSave.Instance.SetDouble("store:coupons:day", DefaultSave.Instance.GetDouble("store:coupons:day") + 86400);
        Visit(0, 1);
        Visit(1, 1);
        Visit(1, 2);

        void Visit(double days, int stamps)
        {
            kitchen.Game.Clock.Advance(days * 86400);
            Store.IAPManager.Visit();
            Assert.Equal(stamps, PawStamps.Count);
        }
    }

    /// <summary>At noon, with today's stamp or already tomorrow's on the card.</summary>
    [Theory]
    [InlineData(1, 0, 12, 1)]
    [InlineData(1, 0, 12.1, 2)]
    [InlineData(1, 0, 24, 2)]
    [InlineData(1, 1, 24, 1)]
    [InlineData(1, 1, 48, 2)]
    [InlineData(9, 0, 72, 10)]
    [InlineData(0, 0, 1e6, 10)]
    public void EachMidnightBeforeTheEndBringsOneMoreStamp(int stamps, int daysAhead, double hours, int expected)
    {
        using var kitchen = new Kitchen(m_folder);
        Store.IAPManager.Visit();
        GiveStamps(stamps);
        DefaultSave.Instance.SetDouble("store:coupons:day", ShopClock.Today + daysAhead * 86400);
        Assert.Equal(expected, PawStamps.CountBefore(ShopClock.UtcNow.AddHours(hours)));
    }

    [Fact]
    public void TheClubCardPaysOnceADay()
    {
        using var kitchen = new Kitchen(m_folder);
        Assert.False(ClubCard.Collect());
        ClubCard.Extend();
        ClubCard.Extend();
        Assert.Equal((60, true, false), (ClubCard.DaysLeft, ClubCard.Collect(), ClubCard.Collect()));
        kitchen.Game.Clock.Advance(86400);
        Assert.True(ClubCard.Collect());
        kitchen.Game.Clock.Advance(60 * 86400);
        Assert.False(ClubCard.IsMember || ClubCard.Collect());
    }

    [Fact]
    public void ABrokenCatalogueIsReplacedByTheGamesOwn()
    {
        using var kitchen = new Kitchen(m_folder);
        foreach (var broken in new[] { "[]", """[{"id":"x","reward":"no such thing","tier":1}]""", """[{"id":"gems_1","reward":"pack_gems_1","tier":1,"multiplier":900}]""" })
        {
            DefinitionJson.Overwrite(App.DefinitionManager.GetStoreCatalogue(), $$"""{"products":{{broken}}}""");
            App.GameEventManager.AppLoadComplete();
            Assert.Equal(13, Store.Catalogue.Products.Count);
        }

        DefinitionJson.Overwrite(App.DefinitionManager.GetStoreCatalogue(), """{"products":[{"id":"gems_1","reward":"pack_gems_1","tier":4}]}""");
        App.GameEventManager.AppLoadComplete();
        Assert.Equal(4, Assert.Single(Store.Catalogue.Products).PriceTier);
    }

    private static void GiveStamps(int count) => DefaultSave.Instance.SetInt("store:coupons", count);
}

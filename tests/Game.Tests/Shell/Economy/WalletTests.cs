/*
 * Pins down how the wallet adds, spends, announces and pays out rewards, with premium currency as
 * the main example. Tests set a balance without saving or refreshing the display, act once, and
 * compare the new balance and the events raised. They go through one TestGame, whose profile holds
 * the wallet's save and the store data that change a pending reward.
 */
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

public sealed class WalletTests : IDisposable
{
    private readonly TestGame m_game = new();

    private Wallet Wallet => m_game.Wallet;

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// The fraction of a price is dropped when it is taken but counts when it is compared: 9.7
    /// takes 9 from 10 and leaves 1, while 10.5 is refused. The sign is ignored, so -50 takes 50
    /// from 60. A price that is not a finite number is refused and leaves the balance alone.
    /// </summary>
    [Theory]
    [InlineData(10, 10, true, 0)]
    [InlineData(10, 10.5, false, 10)]
    [InlineData(10, 9.7, true, 1)]
    [InlineData(60, -50, true, 10)]
    [InlineData(10, double.NaN, false, 10)]
    [InlineData(10, double.PositiveInfinity, false, 10)]
    public void SpendingTakesWholeAmountsThatAreThere(double balance, double price, bool isPaid, double left)
    {
        var told = "";
        Wallet.OnCurrencySpent += (type, amount, rest, sink) => told = $"{type} {amount} {rest} {sink}";
        Wallet.OnNotEnoughCurrency += (type, amount) => told = $"no {type}";
        Wallet.SetCurrency(CurrencyType.Premium, balance, save: false, updateUI: false);
        Assert.Equal(isPaid, Spend(price));
        Assert.Equal(left, Premium());
        // For the price of 9.7 the text is "Premium 9 1 hat": the event carries the whole amount
        // taken, not the price asked.
        Assert.Equal(isPaid ? FormattableString.Invariant($"Premium {balance - left} {left} hat") : "no Premium", told);
    }

    /// <summary>
    /// The balance starts at 5. Adding 2.9 gives 7, as the fraction is dropped. Adding 0 changes
    /// nothing but is still announced, whereas negative or non-finite amounts are ignored without a
    /// notice. At the largest double the 5 is lost to precision, so the sum stays finite.
    /// </summary>
    [Theory]
    [InlineData(2.9, 7, 1)]
    [InlineData(0, 5, 1)]
    [InlineData(-1, 5, 0)]
    [InlineData(double.NaN, 5, 0)]
    [InlineData(double.PositiveInfinity, 5, 0)]
    [InlineData(double.MaxValue, double.MaxValue, 1)]
    public void AddingNeverSpoilsABalance(double added, double balance, int notices)
    {
        Wallet.SetCurrency(CurrencyType.Premium, 5, save: false, updateUI: false);
        var heard = 0;
        Wallet.OnCurrencyChanged += (_, _, _) => heard++;
        Wallet.AddCurrency(CurrencyType.Premium, added, save: false, updateUI: true);
        Assert.Equal((balance, notices), (Premium(), heard));
    }

    [Fact]
    public void ABalanceThatCannotBeShownKeepsNobodyFromWhatIsPaidFor()
    {
        m_game.Stage.FaultHandler = static (_, _) => { };
        Wallet.SetCurrency(CurrencyType.Premium, 60, save: false, updateUI: false);
        // Both listeners throw, yet the spend must return true and take its 50, because the caller
        // hands over the goods on that answer.
        Wallet.OnCurrencyUpdated += static (_, _, _) => throw new InvalidDataException("A picture is missing.");
        Wallet.OnCurrencySpent += static (_, _, _, _) => throw new InvalidDataException("A note can't be taken.");
        Assert.True(Wallet.SpendCurrency(CurrencyType.Premium, 50, "hat", save: false, updateUI: true, trackSpend: true));
        Assert.Equal(10, Premium());
    }

    [Fact]
    public void WinsAreWorthCoinsByHowFarThePlayerIs()
    {
        m_game.Add<WorldProgressionManager>().GetModeProgressionData(ModeType.MainMode).WorldProgression = 3;
        Wallet.AddCurrency(CurrencyType.SoftSubNodeValue, 0.5, save: false, updateUI: false);
        Assert.Equal(Math.Ceiling(0.5 * RewardUtil.BossValue), Wallet.GetCurrency(CurrencyType.Soft).Value);
        // Keeps the comparison above from passing emptily: with a boss value of 0 both sides would
        // be 0.
        Assert.True(RewardUtil.BossValue > 100);
    }

    [Fact]
    public void WhileSavingIsBlockedTheProfileStaysAsItWas()
    {
        // Taken before the block, so that the test watches the saved object itself. The spend of 4
        // leaves its 10 alone while saving is blocked, and the 6 shows in it once the block is
        // lifted.
        var kept = m_game.Profile.PlayerProfile.WalletSave;
        Wallet.AddCurrency(CurrencyType.Premium, 10, save: false, updateUI: false);
        m_game.Profile.BlockSave = true;
        Spend(4);
        Assert.Equal(10, kept.WalletCurrencies[0].Value);
        m_game.Profile.BlockSave = false;
        Assert.Equal((6, 6), (kept.WalletCurrencies[0].Value, Premium()));
    }

    [Fact]
    public void APendingRewardPaysOnceWithWhatItsOfferAdds()
    {
        m_game.Add<StoreManager>();
        var inventory = m_game.Add<PlayerInventoryManager>();
        var tables = App.DefinitionManager;
        // A multiplier above 1 is needed, or the payment would look the same with and without the
        // offer.
        var back = tables.GetWelcomeBackOffers().Offers.Find(offer => offer.ValueMultiplier > 1)!;
        var outfit = tables.GetItemFanDatabase().Definitions[0];
        var store = m_game.Profile.PlayerProfile.ClickerPlayerProfileStore;
        // The store keeps an offer's extras under the offer's ID, so the reward must carry that
        // same ID to receive them.
        store.OfferFanOutfitIDs[back.ID] = outfit.ID;
        store.DoubleDownOffers[back.ID] = new ItemMapping("chopsticks_cats", 3);
        var reward = new RewardDefinition { ID = back.ID, PremiumCurrencyValue = 10, ItemFanID = "replaced by the offer's" };

        Wallet.AddPendingReward(reward);
        Wallet.ClaimPendingReward(reward, instant: true);
        // The second claim must add neither currency nor items.
        Wallet.ClaimPendingReward(reward, instant: true);

        Assert.Equal(10 * back.ValueMultiplier, Premium());
        Assert.Equal(
            outfit.RequiredItemIDs.Append("chopsticks_cats").Order(), inventory.OwnedItems.Select(item => item.ID).Order());
        Assert.Empty(store.OfferFanOutfitIDs);
    }

    [Fact]
    public void ARewardSaysWhatItPays()
    {
        var reward = new RewardDefinition { ID = "pack_1", PremiumCurrencyValue = 100, ItemID = "hat_01", ItemStarLevel = 2 };
        Assert.Equal("pack_1,Premium:100,item:hat_01:itemLevel2", reward.ToString());
        Assert.Equal(CurrencyType.Soft, (reward with { SoftCurrencyValue = 1 }).GetPrimaryType());
        Assert.Equal(CurrencyType.Count, new RewardDefinition().GetPrimaryType());

        // The override changes what is paid, 7 instead of 100. The defined value stays behind it,
        // which is why the copy below still reports 100 as its real value.
        reward.SetPrimaryCurrencyValue(7);
        Wallet.ClaimReward(reward, instant: true);
        Assert.Equal((7, 7), (Premium(), reward.GetCurrencyValue(CurrencyType.Premium)));
        Assert.Equal(100, RewardDefinition.DuplicateWithNewID(reward, "copy").GetPrimaryCurrencyValue(realValue: true));
    }

    private double Premium() => Wallet.GetCurrency(CurrencyType.Premium).Value;

    private bool Spend(double price) =>
        Wallet.SpendCurrency(CurrencyType.Premium, price, "hat", save: false, updateUI: true, trackSpend: true);
}

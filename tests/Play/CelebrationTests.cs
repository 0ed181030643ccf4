using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

/// <summary>What was paid for is the player's, whatever happens to its celebration.</summary>
public sealed class CelebrationTests : IDisposable
{
    private readonly List<string> m_faults = [];
    private readonly PlayedGame m_game;

    public CelebrationTests()
    {
        m_game = new PlayedGame(complain: m_faults.Add);
        m_game.Become(PlayerState.Month);
    }

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void APurchaseIsUnpackedThoughItCannotBeShown()
    {
        DefaultSave.Instance.SetInt("store:coupons", 3);
        var gems = PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value;
        Assert.True(Checkout.Buy(StoreManager.Instance!.Catalogue.Find("gems_3")!, 3, "no such picture"));
        m_game.Step(3);
        Assert.Single(m_faults);
        Assert.Equal(gems + 300, PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value);
        Assert.True(SceneStateManager.Instance!.AllPermanentScreensClosed);
    }

    [Fact]
    public void WhoHasSewnCanGoOnThoughTheCatCannotDance()
    {
        var (popup, hat) = (ItemCollectionBaseScreen.Instance!.ItemMergingCelebrationPopup, PlayerInventoryManager.Instance!.OwnedItems[0]);
        popup.CatVisualSetup.Get<ClipPlayer>()!.DestroyNow();
        popup.Open(ClickerEngine.Instance!.BaseClickerGenerator, hat, [hat, hat]);
        m_game.Step(4);
        Assert.Single(m_faults);
        m_game.Click("MergeDone");
        Assert.False(popup.IsOpen());
    }

    /// <summary>As long as the game takes it for a break, no cat eats.</summary>
    [Fact]
    public void ABreakEndsThoughItsScreenFailsToClose()
    {
        var isPaid = false;
        Assert.True(RewardedBreak.Watch("test", result => isPaid = result == AdsManager.ShowResult.Finished));
        m_game.Stage.Find<CatBreakPopup>()!.SkipButton = null;
        m_game.Step(7);
        Assert.NotEmpty(m_faults);
        Assert.Equal((true, false), (isPaid, App.GameStateManager.IsWatchingAd));
    }
}

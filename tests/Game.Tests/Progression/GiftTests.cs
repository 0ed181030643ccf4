/*
 * Follows presents from their arrival through opening, claiming, dismissing or interruption, with
 * ad breaks replaced by a BreakScreen the test chooses. WaitForAGift plays the game second by
 * second until an unclaimed present is there, and the tests then act on it through the manager.
 */
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Progression;

public sealed class GiftTests : IDisposable
{
    private readonly Kitchen m_kitchen = new();

    public GiftTests()
    {
        // The trophies are set before the feature manager starts, so it begins with 10 of them.
        m_kitchen.StandIn(trophies: 10);
        m_kitchen.Game.Add<FeatureUnlockManager>().Initalize();
    }

    private static GameplayGiftManager Gifts => GameplayGiftManager.Instance!;

    public void Dispose()
    {
        // The screen is set on AdsManager itself, so it is cleared to keep it from reaching the
        // next test.
        AdsManager.BreakScreen = null;
        m_kitchen.Dispose();
    }

    [Fact]
    public void PlainAndBigGiftsComeInTurnOnceTheFirstIsTaken()
    {
        // The break ends as watched the moment it begins, so a big gift can be claimed at once.
        AdsManager.BreakScreen = _ => AdsManager.EndBreak(AdsManager.ShowResult.Finished);
        for (var round = 0; round < 6; round++)
        {
            var gift = WaitForAGift();
            Assert.Equal(round % 2 == 1, gift.Definition.IsAdGift);
            Gifts.GiftClaimed(isAdWatch: true);
            Assert.True(gift.HasBeenClaimed);
            // It stays until its time is over, and only then the next one sets out.
            m_kitchen.Game.Play(gift.GetLiftTimeRemaining() - 1);
            Assert.Same(gift, Gifts.CurrentGift);
        }
    }

    [Fact]
    public void ACatWaitsWhileItsPresentIsLookedAtButNotForAParty()
    {
        var gift = WaitForAGift();
        Assert.False(gift.Definition.IsBuffGift);
        Gifts.OnGiftPressed();
        m_kitchen.Game.Play(70);
        Assert.Same(gift, Gifts.CurrentGift);
        Gifts.GiftDismissed();
        // Claiming after the dismissal must pay nothing.
        Gifts.GiftClaimed(isAdWatch: false);
        Assert.Equal(0, m_kitchen.Coins);
        App.GameEventManager.ModeChangeStarted(ModeType.EventMode, ModeType.MainMode, null);
        Assert.Null(Gifts.CurrentGift);
    }

    [Fact]
    public void APresentThatTheGameClosesIsPaidOrComesAgain()
    {
        WaitForAGift();
        Gifts.OnGiftPressed();
        Gifts.GiftInterrupted();
        m_kitchen.Game.Play(2);
        var coins = m_kitchen.Coins;
        Assert.True(coins > 0);

        // This break never ends, so the interrupted big gift stays unpaid. The same definition
        // then has to return as a new gift.
        AdsManager.BreakScreen = static _ => { };
        var gift = WaitForAGift();
        Assert.True(gift.Definition.IsAdGift);
        Gifts.OnGiftPressed();
        Gifts.GiftInterrupted();
        var next = WaitForAGift();
        Assert.NotSame(gift, next);
        Assert.Same(gift.Definition, next.Definition);
        Assert.Equal(coins, m_kitchen.Coins);
    }

    [Fact]
    public void OnlyGiftsForTheReachedTrophiesComeAndTheirWeightsCount()
    {
        var rare = Enumerable.Range(0, 20).Select(static i => new GameplayGiftDefinition { ID = $"rare_{i}", RewardID = "gift_coins", Weight = 1 });
        // With 10 trophies, "near" is just within reach and "far", at 11, is not. The weight of
        // 1000 stands against 20 for all the rare gifts together.
        App.DefinitionManager.GetGameplayGiftDatabase().ImportData(
        [
            new() { ID = "buff", IsBuffGift = true, Weight = 100 },
            new() { ID = "far", RewardID = "gift_coins", Weight = 100, TrophyRequirement = 11 },
            .. rare,
            new() { ID = "near", RewardID = "gift_coins", Weight = 1000, TrophyRequirement = 10 },
            new() { ID = "none", RewardID = "gift_coins", Weight = 0 },
        ]);
        Assert.Equal("near", WaitForAGift().Definition.ID);
    }

    private GameplayGift WaitForAGift()
    {
        // A claimed gift still in place counts as none. The wait fails once more than 90 seconds
        // have been played.
        for (var i = 0; Gifts.CurrentGift is null or { HasBeenClaimed: true }; i++)
        {
            m_kitchen.Game.Play(1);
            Assert.True(i < 90, "No gift came.");
        }
        return Gifts.CurrentGift;
    }
}

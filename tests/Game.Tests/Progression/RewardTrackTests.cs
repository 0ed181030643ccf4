using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class RewardTrackTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;
    private Kitchen m_kitchen;

    public RewardTrackTests() => m_kitchen = Open();

    private static ProgressionRewardManager Track => ProgressionRewardManager.Instance!;

    public void Dispose()
    {
        m_kitchen.Dispose();
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void GoesOnPastItsEndWithTheSameChoiceAfterARestart()
    {
        m_kitchen.StandIn(trophies: 12);
        Assert.Equal((0.2, 10, 8), (Track.GetProgressionPercentage(), Track.GetPreviousRewardThreshold(), Track.GetProgressionRemaining()));
        m_kitchen.StandIn(trophies: 57);
        for (var i = 0; i < 4; i++)
            Assert.NotNull(Track.ClaimNextAvailableReward(0));
        Assert.Equal((50, 60, 50), (Track.GetCurrentUnclaimedRewardThreshold(), Track.GetCurrentRewardThreshold(), Track.GetPreviousRewardThreshold()));
        Assert.Equal((0.7, 3), (Track.GetProgressionPercentage(), Track.GetProgressionRemaining()));
        var choice = Track.GetNextAvailableRewardDefinition()!.ItemIDs;
        Assert.Equal(2, choice.Distinct().Count());
        ProfileManager.SaveProfile(instant: true);
        m_kitchen.Dispose();

        m_kitchen = Open();
        Assert.Equal(choice, Track.GetNextAvailableRewardDefinition()!.ItemIDs);
        var reward = Track.ClaimNextAvailableReward(1)!;
        Assert.EndsWith($"_Progression_Reward_{choice[1]}", reward.ID, StringComparison.Ordinal);
        Assert.True(PlayerInventoryManager.Instance!.OwnsItemID(choice[1]));
        Assert.Null(Track.GetNextAvailableRewardDefinition());
        Assert.Null(Track.ClaimNextAvailableReward(0));
    }

    [Fact]
    public void OffersOtherPiecesInPlaceOfThoseThatOnlyANewerGameHas()
    {
        m_kitchen.StandIn(trophies: 57);
        for (var i = 0; i < 4; i++)
            Track.ClaimNextAvailableReward(0);
        m_kitchen.Game.Profile.PlayerProfile.ClickerPlayerProfileProgression.NextProgressionRewardIDs = ["hat_of_tomorrow", "spoon_of_tomorrow"];
        Assert.NotNull(Track.ClaimNextAvailableReward(0));
    }

    [Fact]
    public void ADoubledRewardIsPaidTwiceAndTheNextOnceAgain()
    {
        // A friend comes along once, or the second would be an error.
        var gems = new RewardDefinition { ID = "gems", PremiumCurrencyValue = 30, FanID = App.DefinitionManager.GetIdleGeneratorDefinitions()[0].ID };
        Track.MultplyEarnings();
        ProfileManager.SaveProfile(instant: true);
        m_kitchen.Dispose();
        m_kitchen = Open();
        Assert.True(Track.EarningsDoubled);
        Track.ClainNextCurrencyReward(gems);
        Track.ClainNextCurrencyReward(gems with { FanID = "" });
        CurrencyFlyingManager.Instance!.ClaimInstantly();
        Assert.Equal(90, m_kitchen.Game.Wallet.GetCurrency(CurrencyType.Premium).Value);
        Assert.Equal(1, Track.LastClaimedRewardIndex);
    }

    [Fact]
    public void TheMapTurnsItsPageAfterFivePresentsForEver()
    {
        const int pages = 40;
        m_kitchen.StandIn(trophies: 50 * pages);
        var wonOnce = new HashSet<string>();
        for (var page = 0; page < pages; page++)
        {
            ProgressionThemeManager.Instance!.GetMapProgressionThemes(out var themes, out var thresholds, out var rewards);
            Assert.Equal([.. Enumerable.Range(1, 5).Select(i => page * 50.0 + i * 10)], thresholds);
            Assert.DoesNotContain(null, themes);
            Assert.DoesNotContain(null, rewards);
            Assert.All(rewards.Where(static reward => reward!.IsFanReward || reward.IsStickerReward), reward => Assert.True(wonOnce.Add(reward!.ID)));
            foreach (var threshold in thresholds)
            {
                Assert.Equal(threshold, Track.GetCurrentUnclaimedRewardThreshold());
                Track.ClainNextCurrencyReward(new RewardDefinition { ID = "gems", PremiumCurrencyValue = 1 });
            }
        }
    }

    private Kitchen Open()
    {
        var kitchen = new Kitchen(m_folder);
        App.DefinitionManager.GetProgressionRewardsDatabase().ImportData(
            [.. new double[] { 10, 20, 30, 40 }.Select(at => new ProgressionRewardDefinition
            {
                WorldProgressionThreshold = at,
                ItemIDs = [App.DefinitionManager.GetItemDatabase().Definitions[0].ID],
            })]);
        return kitchen;
    }
}

using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A guest comes and goes, closes the game and stays away: each prize is paid once, each buff ends with its cause.</summary>
public sealed class PartyTests : IDisposable
{
    private const string c_party = "event_lantern";

    private readonly BootedGame m_game = new();

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    private static ClickerProfileEvents Record => ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;

    private static LimitedTimeEventDefinition Definition =>
        App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(c_party)!;

    private static IEnumerable<string> Buffs => ClickerEngine.Instance!.BuffManager.GetActiveBuffs().Select(buff => buff.ID);

    public void Dispose() => m_game.Dispose();

    [Theory]
    [InlineData(0, -1, 0)]
    [InlineData(1.9, -1, 0)]
    [InlineData(2, 0, 1)]
    [InlineData(13, 3, 4)]
    [InlineData(105, 11, 11)]
    [InlineData(900, 11, 11)]
    public void TrophiesReachPrizes(double trophies, int earned, int next)
    {
        m_game.Boot();
        Assert.Equal(earned, LimitedTimeEventsManager.GetEarnedProgressionIndex(trophies, Definition, false));
        Assert.Equal(next, LimitedTimeEventsManager.GetCurrentProgressionIndex(trophies, Definition, false));
    }

    [Fact]
    public void APartyThatIsHeardOfAgainGoesOnWithTheSameBuffs()
    {
        m_game.Boot();
        var started = new List<string>();
        App.GameEventManager.OnLimitedTimeEventStarted += party => started.Add("started");
        App.GameEventManager.OnLimitedTimeEventEnded += party => started.Add("ended");
        var start = UtilTime.SecondsSinceEpoch;
        for (var news = 0; news < 5; news++)
        {
            Hear((7, start, start + 60 + news));
            if (news == 0)
                GoTo(ModeType.EventMode);
            m_game.Play(1);
            Assert.Single(Buffs, "party_lantern");
        }

        m_game.Clock.Advance(60);
        m_game.Play(5);
        Assert.Equal((ModeType.MainMode, null), (ModeManager.Current, Events.CurrentEvent));
        Assert.DoesNotContain("party_lantern", Buffs);
        Assert.Equal(["started", "ended"], started);
    }

    [Theory]
    [InlineData("stays until the end")]
    [InlineData("has gone home")]
    [InlineData("is in the tower")]
    [InlineData("has closed the game")]
    [InlineData("comes back when the same party runs again")]
    [InlineData("goes to the next party at once")]
    public void EachPrizeIsPaidOnce(string guest)
    {
        m_game.Boot();
        var start = UtilTime.SecondsSinceEpoch;
        Hear((7, start, start + 3600));
        GoTo(ModeType.EventMode);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 13;
        if (guest != "stays until the end")
            GoTo(ModeType.MainMode);
        if (guest == "is in the tower")
            GoTo(ModeType.Tower);
        var gems = BootedGame.Gems;
        if (guest is "has closed the game" or "comes back when the same party runs again")
            m_game.CloseAndReturn(4000);
        else
            m_game.Clock.Advance(4000);
        m_game.Play(4);
        Assert.Equal(guest == "is in the tower" ? ModeType.Tower : ModeType.MainMode, ModeManager.Current);
        Assert.Null(Events.CurrentEvent);
        if (guest is "comes back when the same party runs again" or "goes to the next party at once")
        {
            start = UtilTime.SecondsSinceEpoch;
            Hear((8, start, start + 3600));
            Assert.False(Events.LastSavedEventIsCurrentEvent());
        }

        if (guest == "goes to the next party at once")
            GoTo(ModeType.EventMode);
        else
            Events.ClaimEventReward(Events.CheckForEventRewards(false)!);

        for (var again = 0; again < 2; again++)
        {
            Assert.Null(Events.CheckForEventRewards(false));
            var outfit = App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(Definition.FanItemID)!;
            Assert.Equal(
                [(outfit.RequiredItemIDs[0], 0), (outfit.RequiredItemIDs[0], 1)],
                PlayerInventoryManager.Instance!.OwnedItems.Select(piece => (piece.ID, (int)piece.StarLevel)).Order());
            Assert.Equal(Definition.StickerID, Assert.Single(Events.LimitedTimeEventStickerManager.StickerCollection).ID);
            Assert.Equal(gems + GemsUpTo(13), BootedGame.Gems);
            m_game.ReturnAfterCrash();
        }
    }

    [Fact]
    public void BoostsOutliveAStartWithoutTheClubButNotTheParty()
    {
        m_game.Boot();
        var start = UtilTime.SecondsSinceEpoch;
        Hear((7, start, start + 3600));
        GoTo(ModeType.EventMode);
        BootedGame.Wallet.SetCurrency(CurrencyType.Premium, 1000, save: false, updateUI: false);
        var boosts = Events.LimitedTimeEventBoostManager;
        Assert.Equal([true, true, true, true, false], Enumerable.Range(0, 5).Select(_ => boosts.TryPurchaseBoost(boosts.BoostFPS)));
        Assert.Equal(1000 - 4 * boosts.LevelUpCost!.CurrencyValue, BootedGame.Gems);
        Assert.Single(Buffs, "event_boost_fps");
        GoTo(ModeType.MainMode);
        Assert.DoesNotContain("event_boost_fps", Buffs);

        m_game.CloseAndReturn();
        m_game.CloseAndReturn();
        Hear((7, start, start + 3600));
        GoTo(ModeType.EventMode);
        Assert.Equal(4, Events.LimitedTimeEventBoostManager.BoostFPS.Level);
        Assert.Single(Buffs, "event_boost_fps");

        m_game.Clock.Advance(3600);
        m_game.Play(5);
        Assert.Equal(0, Events.LimitedTimeEventBoostManager.BoostFPS.Level);
        Assert.DoesNotContain("event_boost_fps", Buffs);
    }

    [Fact]
    public void StickersHelpEverywhereButAtParties()
    {
        m_game.Boot();
        var stickers = Events.LimitedTimeEventStickerManager;
        var sticker = Definition.StickerID;
        foreach (var (level, expected) in (ReadOnlySpan<(int, int)>)[(2, 2), (1, 2), (3, 3)])
        {
            stickers.GainSticker(sticker, level);
            Assert.Equal(expected + 1, Assert.Single(ClickerEngine.Instance!.BuffManager.GetActiveBuffs(), buff => buff.ID == sticker).Level);
        }

        m_game.CloseAndReturn();
        Assert.Single(Buffs, sticker);
        Party.Begin(c_party);
        GoTo(ModeType.EventMode);
        Assert.DoesNotContain(sticker, Buffs);
        GoTo(ModeType.MainMode);
        Assert.Single(Buffs, sticker);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.4)]
    [InlineData(0.7)]
    [InlineData(1.2)]
    public void APartyMayEndInFrontOfItsGuest(double secondsAfterKnocking)
    {
        m_game.Boot();
        var start = UtilTime.SecondsSinceEpoch;
        Hear((7, start, start + 3600));
        m_game.Clock.Advance(3599 - secondsAfterKnocking);
        m_game.Play(0.4);
        ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        m_game.Play(8);
        Assert.Equal((ModeType.MainMode, false, false),
            (ModeManager.Current, ModeManager.Instance.IsChangingModes, App.GameStateManager.IsPaused));
        Assert.DoesNotContain("party_lantern", Buffs);
    }

    private static double GemsUpTo(double trophies) => Definition.RewardsDefinitions
        .Where(reward => reward.Threshold <= trophies)
        .SelectMany(reward => new[] { reward.RewardId, reward.SubsRewardId })
        .Sum(id => App.DefinitionManager.GetRewardByID(id)?.PremiumCurrencyValue ?? 0);

    /// <summary>The club tells of its parties.</summary>
    private static void Hear(params (int Id, double Start, double End)[] parties)
    {
        Events.LimitedTimeEventScheduler.Rebuild(parties.Select(party => Online.LimitedTimeEvent.CreateFromDataTree(new()
        {
            ["id"] = (long)party.Id,
            ["hash"] = "",
            ["data"] = new Dictionary<string, object?> { ["id"] = c_party },
            ["type"] = 258L,
            ["start_time"] = (long)party.Start,
            ["end_time"] = (long)party.End,
        })!));
        Events.GetCurrentEvent(Engine.Stage.Current.Clock.UtcNow);
        Events.CurrentEvent?.StartEvent();
    }

    private void GoTo(ModeType mode)
    {
        ModeManager.Instance!.ChangeMode(mode);
        m_game.PlayUntil(static () => !ModeManager.Instance!.IsChangingModes);
        Assert.Equal(mode, ModeManager.Current);
    }
}

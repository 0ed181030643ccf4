/*
 * Plays whole visits to timed parties on a booted game whose clock the test moves, then checks
 * gems, buffs, modes and saved progress. A test first boots the game, then lets Hear feed
 * schedules to the manager and start the running one, and GoTo walk the guest between modes.
 * Trophies are set straight on the progression data, and GemsUpTo works out from the definitions
 * what they must pay. Hear uses the same definition throughout, so only the schedule id and the
 * times tell its parties apart.
 */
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
    /// <summary>
    /// Half a week in seconds from one start to the next. A party lasts three days of it, which
    /// leaves a gap of 43,200 seconds, or twelve hours, before the next.
    /// </summary>
    private const double c_rhythm = 302_400;
    private const double c_duration = 259_200;

    /// <summary>
    /// The test runner makes a new instance for each case, so each has a game of its own, and
    /// nothing may be asked of it before Boot.
    /// </summary>
    private readonly BootedGame m_game = new();

    /// <summary>
    /// Looked up at each use, because a restart in the middle of a test may put another manager in
    /// place and a kept reference would then be stale.
    /// </summary>
    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    private static ClickerProfileEvents Record => ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;

    private static LimitedTimeEventDefinition Definition =>
        App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(c_party)!;

    /// <summary>
    /// Reads the coins in the profile's wallet save, not through BootedGame.Wallet, and takes a
    /// missing entry as 0.
    /// </summary>
    private static double CoinsAtHome => ProfileManager.Instance!.PlayerProfile.WalletSave.WalletCurrencies
        .Find(static currency => currency.Type == CurrencyType.Soft)?.Value ?? 0;

    private static IEnumerable<string> Buffs => ClickerEngine.Instance!.BuffManager.GetActiveBuffs().Select(buff => buff.ID);

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// The first index is the last prize reached, or -1 before the first, and the second is the
    /// prize being worked for. 1.9 trophies fall short of the first prize and 2 reach it. At 105
    /// trophies both are 11, the last prize, and at 900 they are still there instead of running
    /// past the end.
    /// </summary>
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
            // Each round repeats schedule 7 with an end one second later, as when a party is
            // prolonged. The manager must take it for the same party and neither announce it nor
            // add its buff again.
            Hear((7, start, start + 60 + news));
            if (news == 0)
                GoTo(ModeType.EventMode);
            m_game.Play(1);
            Assert.Single(Buffs, "party_lantern");
        }

        // The last news put the end at start + 64, so five rounds of one second and these 60
        // seconds together go beyond it.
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
        // 13 trophies earn the prizes with index 0 to 3, as the table of TrophiesReachPrizes
        // shows.
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 13;
        if (guest != "stays until the end")
            GoTo(ModeType.MainMode);
        if (guest == "is in the tower")
            GoTo(ModeType.Tower);
        var gems = BootedGame.Gems;
        // Either way 4000 seconds pass and the party of 3600 is over. The difference is whether
        // the game was running when it ended.
        if (guest is "has closed the game" or "comes back when the same party runs again")
            m_game.CloseAndReturn(4000);
        else
            m_game.Clock.Advance(4000);
        m_game.Play(4);
        // The end sends a guest home from the party but leaves one who is in the tower where they
        // are.
        Assert.Equal(guest == "is in the tower" ? ModeType.Tower : ModeType.MainMode, ModeManager.Current);
        Assert.Null(Events.CurrentEvent);
        if (guest is "comes back when the same party runs again" or "goes to the next party at once")
        {
            start = UtilTime.SecondsSinceEpoch;
            Hear((8, start, start + 3600));
            // Schedule 8 has the same definition as 7, so the saved party must be told from the
            // new one by its schedule, or old prizes would pass for progress in the new party.
            Assert.False(Events.LastSavedEventIsCurrentEvent());
        }

        // Coins that were won there end with the party.
        var coins = CoinsAtHome;
        // Going into the next party must itself pay what the last one still owes. The other guests
        // claim their results by hand.
        if (guest == "goes to the next party at once")
            GoTo(ModeType.EventMode);
        else
            Events.ClaimEventReward(Events.CheckForEventRewards(false)!);
        Assert.Equal(coins, CoinsAtHome);

        // The first round looks at the running game and the second at what was there after a
        // crash, so a prize kept only in memory, or paid again on loading, would show.
        for (var again = 0; again < 2; again++)
        {
            Assert.Null(Events.CheckForEventRewards(false));
            var outfit = App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(Definition.FanItemID)!;
            // The same piece of clothing is owned twice, at star levels 0 and 1. Sorting keeps the
            // order of the inventory out of the comparison.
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
        // Four levels can be bought and the fifth purchase is refused. The sum below counts the
        // same cost for each level and nothing for the refusal.
        Assert.Equal([true, true, true, true, false], Enumerable.Range(0, 5).Select(_ => boosts.TryPurchaseBoost(boosts.BoostFPS)));
        Assert.Equal(1000 - 4 * boosts.LevelUpCost!.CurrencyValue, BootedGame.Gems);
        Assert.Single(Buffs, "event_boost_fps");
        // Leaving the party takes the buff away but not the level that was paid for, which is
        // checked again after the restarts.
        GoTo(ModeType.MainMode);
        Assert.DoesNotContain("event_boost_fps", Buffs);

        // The game starts twice with no news of the party in between, so a level must not be
        // dropped merely because no party is known yet.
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
        // A lower level does not replace a higher one: after 2, gaining 1 leaves 2, and gaining 3
        // raises it. The buff's level is one more than the sticker's.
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
        // Leaves one second plus secondsAfterKnocking, less the 0.4 seconds played next. The guest
        // thus sets out about 0.7 to 1.8 seconds before the end, and the party can end at
        // different points of the mode change.
        m_game.Clock.Advance(3599 - secondsAfterKnocking);
        m_game.Play(0.4);
        // GoTo would not do here, since it insists on arriving in the event mode and this guest
        // must end up at home.
        ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        m_game.Play(8);
        Assert.Equal((ModeType.MainMode, false, false),
            (ModeManager.Current, ModeManager.Instance.IsChangingModes, App.GameStateManager.IsPaused));
        Assert.DoesNotContain("party_lantern", Buffs);
    }

    /// <summary>Another system on the same machine sets its clock hours back, and the first minute finds it so.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACalendarThatIsBehindEndsNoParty(bool hasAnotherParty)
    {
        m_game.Boot();
        var start = UtilTime.SecondsSinceEpoch;
        Hear((7, start, start + 36000));
        GoTo(ModeType.EventMode);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 13;
        m_game.Play(1);
        var gems = BootedGame.Gems;
        m_game.Clock.Advance(1800);
        m_game.Stage.Notices.Quit();
        // The party is about half an hour old, so going back two hours puts the clock some one and
        // a half hours before its start.
        m_game.Clock.UtcNow = m_game.Clock.UtcNow.AddHours(-2);
        m_game.ReturnAfterCrash();
        Hear((7, start, start + 36000));
        m_game.Play(3);
        // By this calendar the party has not begun, which is not the same as being over, so its
        // prizes are held back.
        Assert.Null(Events.CheckForEventRewards(false));
        if (hasAnotherParty)
        {
            // Another party takes the place of the saved one, so the 13 trophies are paid out now
            // and the progress begins again at 0.
            Party.Begin("event_snow");
            GoTo(ModeType.EventMode);
            Assert.Equal((gems + GemsUpTo(13), 0), (BootedGame.Gems, Record.EventProgression.WorldProgression));
            return;
        }

        // With the clock right again the same schedule is running, so the trophies must still be
        // there and no gems may have been paid for them.
        m_game.Clock.UtcNow = m_game.Clock.UtcNow.AddHours(2);
        Hear((7, start, start + 36000));
        GoTo(ModeType.EventMode);
        Assert.Equal((gems, 13), (BootedGame.Gems, WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression));
    }

    /// <summary>The calendar is wrong for a while, and the party goes on once it is right again.</summary>
    [Theory]
    [InlineData(-1, "")]
    [InlineData(24, "")]
    [InlineData(24, "event_snow")]
    public void APartyPaysOnceThoughTheCalendarIsChangedMeanwhile(int hours, string partyBetween)
    {
        m_game.Boot();
        var start = UtilTime.SecondsSinceEpoch;
        Hear((7, start, start + 36000));
        GoTo(ModeType.EventMode);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 13;
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 1000, save: false, updateUI: false);
        Assert.True(Events.LimitedTimeEventBoostManager.TryPurchaseBoost(Events.LimitedTimeEventBoostManager.BoostFPS));
        // Taken after the purchase, so that the cost of the boost stays out of the final sum.
        var gems = BootedGame.Gems;
        m_game.Clock.UtcNow = m_game.Clock.UtcNow.AddHours(hours);
        ProfileManager.SaveProfile(instant: true);
        m_game.Play(4);
        Assert.Equal((ModeType.MainMode, null), (ModeManager.Current, Events.CurrentEvent));
        var results = Events.CheckForEventRewards(false);
        Assert.Equal(hours > 0, results is not null);
        if (results is not null)
            Events.ClaimEventReward(results);
        if (partyBetween.Length > 0)
        {
            Party.Begin(partyBetween);
            GoTo(ModeType.EventMode);
            GoTo(ModeType.MainMode);
        }

        m_game.Clock.UtcNow = m_game.Clock.UtcNow.AddHours(-hours);
        for (var visit = 0; visit < 2; visit++)
        {
            Hear((7, start, start + 36000));
            GoTo(ModeType.EventMode);
            // A party in between replaces the progress, so the first visit after it finds 0.
            // Otherwise the 13 trophies are still there, even if they have been paid already.
            Assert.Equal(partyBetween.Length > 0 && visit == 0 ? 0 : 13, WorldProgressionManager.Instance.CurrentProgressionData.WorldProgression);
            Assert.Equal(hours > 0 ? 0 : 1, Events.LimitedTimeEventBoostManager.BoostFPS.Level);
            // Puts the guest back at 13 trophies, so that winning them a second time can be shown
            // to pay nothing more.
            WorldProgressionManager.Instance.CurrentProgressionData.WorldProgression = 13;
            GoTo(ModeType.MainMode);
        }

        m_game.Clock.Advance(36000);
        m_game.Play(4);
        // After the hour back, this is where the prizes are paid. After the day ahead they were
        // paid before, and whatever is claimed here must add no gems.
        if (Events.CheckForEventRewards(false) is { } atLast)
            Events.ClaimEventReward(atLast);
        Assert.Equal(gems + GemsUpTo(13), BootedGame.Gems);
    }

    [Fact]
    public void APartyBeginsAndEndsThoughAPictureOfItFails()
    {
        m_game.Boot();
        // Takes faults and does nothing with them, since the subscribers below throw on purpose.
        m_game.Stage.FaultHandler = static (_, _) => { };
        // All three announcements get a subscriber that throws, so starting and ending must finish
        // their own work in spite of it: the guest goes home, the buff goes and no party remains.
        App.GameEventManager.OnLimitedTimeEventStarted += Fail;
        App.GameEventManager.OnLimitedTimeEventEnded += Fail;
        App.GameEventManager.OnCurrentLimitedTimeEventEnded += Fail;
        var start = UtilTime.SecondsSinceEpoch;
        Hear((7, start, start + 60));
        GoTo(ModeType.EventMode);
        m_game.Clock.Advance(60);
        m_game.Play(5);
        Assert.Equal((ModeType.MainMode, null), (ModeManager.Current, Events.CurrentEvent));
        Assert.DoesNotContain("party_lantern", Buffs);

        static void Fail(LimitedTimeEvent? party) => throw new InvalidOperationException("A screen is broken.");
    }

    [Fact]
    public void PrizesOnTheWayAreFetchedStepByStepAndADoubledOneOutlivesACrash()
    {
        m_game.Boot();
        Party.Begin(c_party);
        GoTo(ModeType.EventMode);
        var gems = BootedGame.Gems;
        var progress = Record.EventProgression;
        List<int> steps = [];
        // FindNext gives one unclaimed step at a time and null once none is left within 18
        // trophies. Claim is what moves it on, so without it the loop would not end.
        while (EventPrizes.FindNext(Definition, progress, trophies: 18) is { } prizes)
        {
            steps.Add(prizes.Step);
            prizes.Claim(progress, instant: true);
        }

        // The fourth step has nothing but clothes.
        Assert.Equal([0, 1, 2, 4], steps);
        Assert.Equal(gems + GemsUpTo(18), BootedGame.Gems);

        EventPrizes.FindNext(Definition, progress, trophies: 32)!.Double();
        // Doubling must outlast a crash without paying anything yet. The record is read from the
        // profile each time, because the progress taken earlier may belong to the one from before
        // the crash.
        for (var crash = 0; crash < 2; crash++)
        {
            m_game.ReturnAfterCrash();
            Assert.Equal((true, gems + GemsUpTo(18)), (EventPrizes.FindNext(Definition, Record.EventProgression, trophies: 32)!.IsDoubled, BootedGame.Gems));
        }
        EventPrizes.FindNext(Definition, Record.EventProgression, trophies: 32)!.Claim(Record.EventProgression, instant: true);
        // What lies between 18 and 32 trophies counts twice: GemsUpTo(18) + 2 * (GemsUpTo(32) -
        // GemsUpTo(18)) comes to this sum.
        Assert.Equal(gems + 2 * GemsUpTo(32) - GemsUpTo(18), BootedGame.Gems);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(8)]
    public void FourWeeksOfComingAndGoingPayWhatWasWon(int seed)
    {
        // A fixed seed repeats the same choices, so a run that fails can be played again.
        var luck = new Random(seed);
        m_game.Boot();
        var gems = BootedGame.Gems;
        var firstParty = UtilTime.SecondsSinceEpoch;
        var end = firstParty + 28 * 86400;
        // Keyed by schedule ID and overwritten with the running total at each win, so each party
        // is left with its final trophies.
        Dictionary<int, double> won = [];
        HearAll();
        // 28 days are eight times c_rhythm, so a ninth party is due just as the time is up. The
        // second condition plays on until no party is running, so that none is left half counted.
        while (UtilTime.SecondsSinceEpoch < end || Events.CurrentEvent is not null)
        {
            // A choice whose condition does not hold falls to the default, so a guest who cannot
            // enter or win just lets up to eleven hours pass.
            switch (luck.Next(7))
            {
                case 0 or 1 when Events.CurrentEvent is not null && ModeManager.Current == ModeType.MainMode:
                    GoTo(ModeType.EventMode);
                    break;
                case 2 or 3 when ModeManager.Current == ModeType.EventMode && Events.CurrentEvent is { } party:
                    won[int.Parse(party.Schedule.ID)] = WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression += luck.Next(20);
                    ProfileManager.SaveProfile(instant: true);
                    break;
                case 4 when ModeManager.Current == ModeType.EventMode:
                    EventPrizes.FindNext(Definition, Record.EventProgression, Record.EventProgression.WorldProgression)
                        ?.Claim(Record.EventProgression, instant: false);
                    break;
                case 5:
                    m_game.CloseAndReturn(luck.Next(20) * 3600);
                    break;
                case 6:
                    // The way to the tower leads through the kitchen.
                    GoTo(ModeManager.Current == ModeType.MainMode ? ModeType.Tower : ModeType.MainMode);
                    break;
                default:
                    m_game.Clock.Advance(luck.Next(12) * 3600);
                    break;
            }

            // Nobody gets the results before it is known whether the party goes on.
            HearAll();
            m_game.Play(0.7);
            m_game.PlayUntil(static () => !ModeManager.Instance!.IsChangingModes);
            // The buff is there exactly once inside the party and nowhere else, however the guest
            // came to be there.
            Assert.Equal(ModeManager.Current == ModeType.EventMode ? 1 : 0, Buffs.Count(static id => id == "party_lantern"));
            if (ModeManager.Current == ModeType.MainMode && Events.CheckForEventRewards(false) is { } ended)
                Events.ClaimEventReward(ended);
        }

        // The loop claims only at home, so a guest who finishes elsewhere goes there first to
        // fetch what is still owed.
        GoTo(ModeType.MainMode);
        if (Events.CheckForEventRewards(false) is { } last)
            Events.ClaimEventReward(last);
        // The restart shows that the gems were saved, and the check on won that the run had any
        // trophies to pay for.
        m_game.CloseAndReturn();
        Assert.NotEmpty(won);
        Assert.Equal(gems + won.Values.Sum(GemsUpTo), BootedGame.Gems);

        void HearAll()
        {
            // Counts the whole rhythms gone by. After 288,000 seconds turn is 0, which gives party
            // 1, over since 259,200, and party 2, due at 302,400.
            var turn = (int)((UtilTime.SecondsSinceEpoch - firstParty) / c_rhythm);
            Hear([.. Enumerable.Range(turn, 2).Select(i => (i + 1, firstParty + i * c_rhythm, firstParty + i * c_rhythm + c_duration))]);
        }
    }

    /// <summary>
    /// Adds both rewards of each step reached, the threshold itself included. An id without a
    /// reward counts as 0.
    /// </summary>
    private static double GemsUpTo(double trophies) => Definition.RewardsDefinitions
        .Where(reward => reward.Threshold <= trophies)
        .SelectMany(reward => new[] { reward.RewardId, reward.SubsRewardId })
        .Sum(id => App.DefinitionManager.GetRewardByID(id)?.PremiumCurrencyValue ?? 0);

    /// <summary>The club tells of its parties.</summary>
    private static void Hear(params (int Id, double Start, double End)[] parties)
    {
        // The times are cast to long, so fractions of a second are cut off on the way to the
        // scheduler.
        Events.LimitedTimeEventScheduler.Rebuild(parties.Select(party => Online.LimitedTimeEvent.CreateFromDataTree(new()
        {
            ["id"] = (long)party.Id,
            ["hash"] = "",
            ["data"] = new Dictionary<string, object?> { ["id"] = c_party },
            ["type"] = 258L,
            ["start_time"] = (long)party.Start,
            ["end_time"] = (long)party.End,
        })!));
        // Chooses the party by the stage clock, which may find none. A party that is already
        // running gets StartEvent again, so that call must bear repeating.
        Events.GetCurrentEvent(Engine.Stage.Current.Clock.UtcNow);
        Events.CurrentEvent?.StartEvent();
    }

    /// <summary>
    /// Plays until the change of mode is done and then insists on the arrival, so a refused or
    /// diverted change fails here and not later in the test.
    /// </summary>
    private void GoTo(ModeType mode)
    {
        ModeManager.Instance!.ChangeMode(mode);
        m_game.PlayUntil(static () => !ModeManager.Instance!.IsChangingModes);
        Assert.Equal(mode, ModeManager.Current);
    }
}

/*
 * Plays a booted game through midnights, restarts, crashes and clock changes, and checks its daily
 * missions, gift wheel, donut runs and wallet afterwards. Tests move the clock directly and then
 * play a little, so that the game takes notice. Where a test crashes the game, the result must
 * already have been saved by then. The day and the donut event are looked up anew after a restart,
 * because an object held from before belongs to the earlier session.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Events;

/// <summary>Days come and go at midnight, also while the game is closed, and whatever they sell is handed over once.</summary>
public sealed class DayTests : IDisposable
{
    private readonly BootedGame m_game = new();

    /// <summary>
    /// The trophies are set before a restart, so each test begins in a game that has come back with
    /// 40 of them.
    /// </summary>
    public DayTests()
    {
        m_game.Boot();
        WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode).WorldProgression = 40;
        m_game.CloseAndReturn();
    }

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    private static DailyEvent Today => Events.CurrentDailyEvent!;

    private static DailyDonutEvent Donuts => Events.CurrentDailyDonutEvent!;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ADayEndsAtMidnightWithItsMissionsAndItsGift()
    {
        var friday = Today;
        Assert.Equal("daily_event_friday", friday.ID);
        App.GameEventManager.TrophyGained();
        Assert.Equal(["Trophies_1"], friday.MissionsReadyToClaim.Select(mission => mission.Definition.ID));
        m_game.CloseAndReturn(60);
        Assert.Single(Today.MissionsReadyToClaim);
        // The return may bring a new object for the same day, and the comparison below needs that
        // one.
        friday = Today;

        AdvanceTo(new DateTime(2026, 5, 1, 23, 59, 59));
        Assert.Same(friday, Today);
        m_game.Play(1.6);
        Assert.Equal("daily_event_saturday", Today.ID);
        Assert.Equal(["day_saturday"], Buffs());
        Assert.Equal((7, 0), (Today.Missions.Count, Today.MissionsReadyToClaim.Count));
        // Friday already stood at 1 in both trophy missions, one of them unfinished. If it still
        // listened, that one would now show 2, so the unchanged count proves that the old day has
        // stopped counting.
        App.GameEventManager.TrophyGained();
        Assert.Equal([1, 1], Count(friday));
        Assert.Equal([1, 1], Count(Today));

        // A week on it is Saturday again, but another one, so the missions start from 0.
        m_game.CloseAndReturn(7 * 24 * 3600);
        Assert.Equal("daily_event_saturday", Today.ID);
        Assert.Equal([0, 0], Count(Today));

        static double[] Count(DailyEvent day) =>
            [.. day.Missions.Where(mission => mission.MissionType == MissionType.Trophies).Select(mission => mission.CurrentValue)];

        static IEnumerable<string> Buffs() =>
            ClickerEngine.Instance!.BuffManager.GetActiveBuffs().Select(buff => buff.ID).Where(id => id.StartsWith("day_", StringComparison.Ordinal));
    }

    /// <summary>Another system on the same machine sets its clock hours ahead, and the first minute finds it so.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-3)]
    [InlineData(3650)]
    public void ADayThatTheCalendarBringsAgainIsAsThePlayerLeftIt(double daysAhead)
    {
        var truth = m_game.Clock.UtcNow;
        App.GameEventManager.TrophyGained();
        Today.MissionsReadyToClaim[0].ClaimReward(default);
        Run();
        // The clock goes to the other day and back twice. The first visit finds that day
        // untouched, with 0 claimed and 1 run left; Run uses the run up, so the second visit finds
        // 0. The true day must show its 1 claimed mission and 0 runs both times, so each day needs
        // its own record.
        for (var again = 0; again < 2; again++)
        {
            m_game.Clock.UtcNow = truth.AddDays(daysAhead);
            m_game.Play(1);
            Assert.Equal((0, 1 - again), (Today.Missions.Count(static mission => mission.MissionRewardClaimed), Donuts.AttemptsRemaining));
            if (again == 0)
                Run();
            m_game.CloseAndReturn();

            m_game.Clock.UtcNow = truth;
            m_game.Play(1);
            Assert.Equal((1, 0), (Today.Missions.Count(static mission => mission.MissionRewardClaimed), Donuts.AttemptsRemaining));
            Assert.Equal("daily_event_friday", Today.ID);
        }

        static void Run()
        {
            Donuts.EnterEvent();
            Donuts.EndAttempt();
            Donuts.ExitEvent();
        }
    }

    [Theory]
    [InlineData("days:missions")]
    [InlineData("days:donuts")]
    public void APageThatOnlyANewerGameCanReadHoldsNoDayBack(string book)
    {
        // The word stands where a number of seconds belongs, so this page cannot be read; a new
        // day must begin all the same.
        DefaultSave.Instance.GetList(book, createIfDoesntExist: true)!.AddString("""{"m_startTimeSeconds":"noon"}""");
        m_game.CloseAndReturn(24 * 3600);
        Assert.Equal("daily_event_saturday", Today.ID);
        Assert.Equal(1, Donuts.AttemptsRemaining);
    }

    [Fact]
    public void EachPrizeOnTheWheelCanBeWon()
    {
        // Equal sets mean that 300 draws have met each listed prize and none from outside the
        // list.
        var drawn = Enumerable.Range(0, 300).Select(static _ => Today.RandomizeNextReward()!.ID).ToHashSet();
        Assert.Equal(Today.DailySpinRewardIDs.ToHashSet(), drawn);
    }

    [Theory]
    [InlineData("waits for the wheel")]
    [InlineData("presses twice")]
    [InlineData("sees the next day begin")]
    [InlineData("loses the game")]
    [InlineData("loses the game after the prize")]
    public void ASpinIsPaidOnceAndPaysOnce(string player)
    {
        // With two tickets a second press could be paid for, so the one ticket left at the end
        // shows that it was not charged.
        BootedGame.Wallet.SetCurrency(CurrencyType.DailySpinTicket, 2, save: false, updateUI: false);
        // Draws again until the coming prize holds gems, since the result is measured in gems.
        while (Today.RandomizeNextReward()!.PremiumCurrencyValue == 0)
        {
        }

        var (day, gems) = (Today, BootedGame.Gems);
        day.StartClaimDailySpinReward();
        if (player == "presses twice")
            day.StartClaimDailySpinReward();
        if (player == "sees the next day begin")
        {
            AdvanceTo(new DateTime(2026, 5, 2, 0, 0, 1));
            m_game.Play(1);
            Assert.NotSame(day, Today);
        }

        if (player != "loses the game")
        {
            // The claim goes through SpinningEvent, because after midnight Today is no longer the
            // day whose wheel turns. The second call must add nothing.
            Events.DailyEventsManager.SpinningEvent!.ClaimDailySpinReward();
            Events.DailyEventsManager.SpinningEvent.ClaimDailySpinReward();
        }

        // A player who loses the game before the prize has claimed nothing, so it must be paid
        // from what the start of the spin had saved.
        if (player.StartsWith("loses", StringComparison.Ordinal))
            m_game.ReturnAfterCrash();
        m_game.Play(2);
        Assert.Equal((gems + 10, 1), (BootedGame.Gems, BootedGame.Wallet.GetCurrency(CurrencyType.DailySpinTicket).Value));
        m_game.ReturnAfterCrash();
        Assert.Equal((gems + 10, 1), (BootedGame.Gems, BootedGame.Wallet.GetCurrency(CurrencyType.DailySpinTicket).Value));
    }

    [Theory]
    [InlineData("takes them home")]
    [InlineData("minimises the game meanwhile")]
    [InlineData("closes the window meanwhile")]
    [InlineData("loses the game at the bell")]
    [InlineData("runs over midnight")]
    public void DonutsArePaidOnce(string player)
    {
        if (player == "runs over midnight")
            AdvanceTo(new DateTime(2026, 5, 1, 23, 59, 50));
        var day = Donuts;
        var gold = Gold();
        GoTo(ModeType.DailyDonut);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 7;
        m_game.Play(5);
        if (player == "minimises the game meanwhile")
        {
            // Minimising pays the 7 trophies at once. The totals below are the same, so the end of
            // the run must not pay them again.
            m_game.Stage.Notices.Tell(WindowEventKind.Paused);
            m_game.Stage.Notices.Tell(WindowEventKind.Resumed);
            Assert.Equal(gold + 7, Gold());
        }

        if (player == "closes the window meanwhile")
        {
            m_game.CloseAndReturn();
        }
        else
        {
            m_game.PlayUntil(() => Donuts.AttemptFinished);
            // Even if midnight has passed, the run keeps its own event until the player leaves it.
            Assert.Same(day, Donuts);
            if (player == "loses the game at the bell")
                m_game.ReturnAfterCrash();
            else
                GoTo(ModeType.MainMode);
        }

        m_game.Play(2);
        // The second pass follows a crash, so starting again may neither pay nor lose anything.
        // After a run over midnight the one attempt left is the new day's.
        for (var again = 0; again < 2; again++)
        {
            Assert.Equal(player == "runs over midnight" ? 1 : 0, Donuts.AttemptsRemaining);
            Assert.Equal(gold + 7, Gold());
            Assert.False(App.GameStateManager.IsPaused);
            m_game.ReturnAfterCrash();
        }
    }

    [Fact]
    public void RunsGetDearerAndEndAfterTheTenth()
    {
        BootedGame.Wallet.SetCurrency(CurrencyType.Premium, 5000, save: true, updateUI: false);
        var price = App.DefinitionManager.GetCostByID("daily_donuts_cost_per_attempt")!.CurrencyValue;
        var paid = new List<double>();
        // The first run is free and the next ten cost 1 to 10 times the price, so paid holds 0 to
        // 10 and the twelfth try is refused. Attempts count on below zero: 1 less 11 runs is -10.
        for (var run = 0; run < 12; run++)
        {
            var gems = BootedGame.Gems;
            if (Donuts.TryPayAttempt())
            {
                paid.Add((gems - BootedGame.Gems) / price);
                Donuts.EnterEvent();
                Donuts.EndAttempt();
                Donuts.ExitEvent();
            }
        }

        Assert.Equal(Enumerable.Range(0, 11).Select(static run => (double)run), paid);
        Assert.Equal((-10, true), (Donuts.AttemptsRemaining, Donuts.UsedMaxNumberOfPurchasedAttempts));
        m_game.CloseAndReturn();
        Assert.False(Donuts.TryPayAttempt());
    }

    [Fact]
    public void ABoughtRunThatNeverEndedIsGivenBack()
    {
        GoTo(ModeType.DailyDonut);
        Events.DailyDonutsEventManager.FinishEventAttempt();
        GoTo(ModeType.MainMode);
        BootedGame.Wallet.SetCurrency(CurrencyType.Premium, 100, save: true, updateUI: false);
        Assert.True(Donuts.TryPayAttempt());
        Assert.Equal(90, BootedGame.Gems);
        GoTo(ModeType.DailyDonut);
        m_game.Play(3);
        // The crash comes during the bought run: its 10 gems return, so 90 becomes 100, and no
        // attempt is left over.
        m_game.ReturnAfterCrash();
        Assert.Equal((100, 0), (BootedGame.Gems, Donuts.AttemptsRemaining));
    }

    [Fact]
    public void ExtensionsLastForEver()
    {
        Events.DailyDonutsEventManager.ExtendDuration();
        Events.DailyDonutsEventManager.ExtendDuration();
        // The run is played on the next day, so the extensions must outlast both the restart and
        // the day on which they were made.
        m_game.CloseAndReturn(24 * 3600);
        GoTo(ModeType.DailyDonut);
        var seconds = 0.0;
        while (!Donuts.AttemptFinished)
        {
            m_game.Play(0.1);
            seconds += 0.1;
        }

        Assert.InRange(seconds, 44, 45.6);
    }

    [Fact]
    public void AFaultOnTheWayHomeFromARunLetsTheCatsEatOn()
    {
        GoTo(ModeType.DailyDonut);
        m_game.PlayUntil(static () => Donuts.AttemptFinished);
        // Faults are ignored from here on, so the exception thrown below does not stop the test,
        // while one during the run would still be reported.
        m_game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnModeChangeStarted += static (_, _, _) => throw new InvalidOperationException("A screen is broken.");
        GoTo(ModeType.MainMode);
        Assert.Equal((ModeType.MainMode, false), (ModeManager.Current, App.GameStateManager.IsPaused));
    }

    private static double Gold() => BootedGame.Wallet.GetCurrency(CurrencyType.Prestige).Value;

    private void AdvanceTo(DateTime time) => m_game.Clock.Advance((time - m_game.Clock.UtcNow).TotalSeconds);

    /// <summary>
    /// ChangeMode starts the change, and the game must be played until it is over.
    /// </summary>
    private void GoTo(ModeType mode)
    {
        ModeManager.Instance!.ChangeMode(mode);
        m_game.PlayUntil(static () => !ModeManager.Instance!.IsChangingModes);
    }
}

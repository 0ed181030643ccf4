/*
 * Drives a booted game day by day through eight parties and compares wallet and inventory with
 * books kept beside it. The order of a day matters: results of a finished party are collected
 * first, then come the donut run, missions, wheel and party or bowl, and PassMidnight moves on
 * past the next noon. Steps that win or spend write what they expect into m_books or m_pieces, and
 * CheckBooks compares. Restarts lie between them, so a prize lost or paid twice shows up that day,
 * or once the party's results are booked.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Events;

/// <summary>
/// Four weeks of a player who is at each party, on each day's donut run and at the bowls, and whose game ends in the middle
/// of everything. Books are kept of all that was won and spent.
/// </summary>
public sealed class MonthTests : IDisposable
{
    private const int c_days = 28;
    /// <summary>
    /// Half a week, so 28 days hold eight turns. A party lasts 259,200 seconds, three days, which
    /// leaves half a day free before the next.
    /// </summary>
    private const double c_rhythm = 302_400;
    private const double c_duration = 259_200;
    private const double c_gems = 20_000;

    private static readonly string[] s_parties = ["lantern", "snow", "reef"];

    /// <summary>
    /// Rewards in other currencies are skipped both when booking and when checking.
    /// </summary>
    private static readonly CurrencyType[] s_counted =
        [CurrencyType.Premium, CurrencyType.Prestige, CurrencyType.DailySpinTicket, CurrencyType.AdTicket, CurrencyType.LevelCapCurrency];

    private readonly BootedGame m_game = new();
    /// <summary>
    /// The log event is static and may carry lines from elsewhere, so errors are taken from the
    /// test's own thread alone.
    /// </summary>
    private readonly int m_thread = Environment.CurrentManagedThreadId;
    private readonly List<string> m_errors = [];
    private readonly Dictionary<CurrencyType, double> m_books = s_counted.ToDictionary(static type => type, static _ => 0.0);
    private double m_start;
    private double m_pieces;
    /// <summary>
    /// Counts the interruptions, so that a crash and an ordinary closing take turns.
    /// </summary>
    private int m_ends;

    public MonthTests() => EngineLog.Written += Listen;

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    private static DailyEvent Today => Events.CurrentDailyEvent!;

    private static ClickerProfileEvents Record => ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;

    public void Dispose()
    {
        // The static event would otherwise go on holding and calling this instance.
        EngineLog.Written -= Listen;
        m_game.Dispose();
    }

    [Fact]
    public void FourWeeksPayEverythingOnceAndLeaveNothingBehind()
    {
        m_game.Boot();
        WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode).WorldProgression = 60;
        BootedGame.Wallet.SetCurrency(CurrencyType.Premium, c_gems, save: true, updateUI: false);
        m_books[CurrencyType.Premium] = c_gems;
        // Zero point of the party calendar; turns are counted from here.
        m_start = UtilTime.SecondsSinceEpoch;
        m_game.CloseAndReturn();
        var parties = 0;
        for (var day = 0; day < c_days; day++)
        {
            HearOfParties();
            parties += CollectResults();
            RunForDonuts(day);
            FinishMissions();
            Spin();
            if (Events.CurrentEvent is not null)
                Celebrate();
            else
                OpenBowl();
            PassMidnight();
            CheckBooks($"day {day}");
        }

        // One more turn passes with the game closed, so the last party visited is over and its
        // results can be booked.
        m_game.CloseAndReturn(c_rhythm);
        HearOfParties();
        parties += CollectResults();
        CheckBooks("the end");
        // 28 / 3.5 gives 8 parties, and their three names give three stickers.
        Assert.Equal(8, parties);
        Assert.Equal(s_parties.Length, Events.LimitedTimeEventStickerManager.StickerCollection.Count);
    }

    private static string PartyOf(int turn) => s_parties[turn % s_parties.Length];

    /// <summary>
    /// Saved at once, because a crash follows and the trophies must outlast it.
    /// </summary>
    private static void SaveTrophies(double more)
    {
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression += more;
        ProfileManager.SaveProfile(instant: true);
    }

    /// <summary>A table, two boosts, a bowl with the party's prizes, and the power fails. The party goes on.</summary>
    private void Celebrate()
    {
        GoTo(ModeType.EventMode);
        SaveTrophies(9);
        var boosts = Events.LimitedTimeEventBoostManager;
        foreach (var boost in (LimitedTimeEventBoost[])[boosts.BoostFPS, boosts.BoostCoins])
        {
            if (boosts.TryPurchaseBoost(boost))
                Spend(boosts.LevelUpCost!.CurrencyValue);
        }

        Assert.True(StoreManager.Instance!.GachaManager.MainGacha.IsEventGacha);
        OpenBowl();
        var (levels, trophies) = (boosts.BoostFPS.Level, Record.EventProgression.WorldProgression);
        EndInTheMiddle();
        GoTo(ModeType.EventMode);
        Assert.Equal((levels, trophies),
            (Events.LimitedTimeEventBoostManager.BoostFPS.Level, WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression));
        // Prizes taken during the party are not booked here; CollectResults books whatever the
        // trophies have reached, taken early or not.
        if (EventPrizes.FindNext(Events.CurrentEvent!.Definition!, Record.EventProgression, trophies) is { } prizes)
            prizes.Claim(Record.EventProgression, instant: false);
    }

    private void OpenBowl()
    {
        var bowls = StoreManager.Instance!.GachaManager;
        Assert.True(bowls.GachaItem(bowls.MainGacha, openGachaScreen: false, isAdGacha: false, gachaCount: 1));
        Spend(bowls.GachaCost!.CurrencyValue);
        m_pieces++;
    }

    private void RunForDonuts(int day)
    {
        var run = Events.CurrentDailyDonutEvent!;
        Assert.Equal(1, run.AttemptsRemaining);
        GoTo(ModeType.DailyDonut);
        // Goes from 3 to 6 in turn, each trophy worth one prestige: day 5 gives 3 + 1 = 4.
        var trophies = 3 + day % 4;
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = trophies;
        if (day % 2 == 0)
            m_game.PlayUntil(() => run.AttemptFinished);
        else
            m_game.Play(1);
        // A closed window ends a run, a power cut after the bell finds its prize in the save.
        if (day % 2 == 0)
            m_game.ReturnAfterCrash();
        else
            m_game.CloseAndReturn();
        // After a restart the parties have to be told again.
        HearOfParties();
        m_books[CurrencyType.Prestige] += trophies;
        Assert.Equal(0, Events.CurrentDailyDonutEvent!.AttemptsRemaining);
    }

    private void FinishMissions()
    {
        App.GameEventManager.TrophyGained();
        App.GameEventManager.OutfitPhotoTaken("photo_shoot");
        var ready = Today.MissionsReadyToClaim;
        Assert.Contains(ready, static mission => mission.MissionType == MissionType.OutfitPhoto);
        foreach (var mission in ready)
        {
            mission.ClaimReward(default);
            // The second call must pay nothing, as the books take the reward once.
            mission.ClaimReward(default);
            var reward = mission.RewardDefinition!;
            if (m_books.ContainsKey(reward.GetPrimaryType()))
                m_books[reward.GetPrimaryType()] += reward.GetPrimaryCurrencyValue(realValue: false);
        }

        EndInTheMiddle();
        Assert.Empty(Today.MissionsReadyToClaim);
    }

    /// <summary>The game ends while the wheel still turns.</summary>
    private void Spin()
    {
        if (BootedGame.Wallet.GetCurrency(CurrencyType.DailySpinTicket).Value < 1)
            return;
        // Read before the spin starts, since the next prize may be another one afterwards.
        var prize = Today.NextReward!;
        Today.StartClaimDailySpinReward();
        m_books[CurrencyType.DailySpinTicket]--;
        Note(prize);
        EndInTheMiddle();
    }

    private void PassMidnight()
    {
        var now = m_game.Clock.UtcNow;
        // Stops half a second before midnight, so the old day's buff is checked first; then 1.6
        // seconds of play bring in the new one. Celebrate leaves the player at the party, so on
        // those days the party's buffs are checked across midnight too.
        m_game.Clock.Advance((now.Date.AddDays(1) - now).TotalSeconds - 0.5);
        CheckBuffs();
        m_game.Play(1.6);
        CheckBuffs();
        Assert.Empty(Today.MissionsReadyToClaim);
        // Parties begin and end at noon.
        m_game.Clock.Advance(12.5 * 3600);
        m_game.Play(1.6);
        // A party that ends at noon may send the player home, so a running mode change is awaited
        // before the buffs are checked.
        m_game.PlayUntil(static () => !ModeManager.Instance!.IsChangingModes);
        CheckBuffs();
        GoTo(ModeType.MainMode);
        CheckBuffs();
    }

    private int CollectResults()
    {
        if (Events.CheckForEventRewards(false) is not { } party)
            return 0;
        var progress = Record.EventProgression;
        // A threshold equal to the trophies counts as reached. Each reward brings both its
        // RewardId and its SubsRewardId; outfits are counted as pieces, the rest as currency.
        var won = party.RewardsDefinitions.FindAll(reward => reward.Threshold <= progress.WorldProgression);
        foreach (var id in won.SelectMany(static reward => new[] { reward.RewardId, reward.SubsRewardId }))
        {
            if (LimitedTimeEventDefinition.IsOutfitID(id))
                m_pieces++;
            else
                Note(App.DefinitionManager.GetRewardByID(id)!);
        }

        Events.ClaimEventReward(party);
        // Claiming twice must pay once, and after the restart no result may be left to collect.
        Events.ClaimEventReward(party);
        EndInTheMiddle();
        Assert.Null(Events.CheckForEventRewards(false));
        return 1;
    }

    private void CheckBooks(string when)
    {
        Assert.Empty(m_errors);
        // What was fetched at a party that still runs is booked with its results.
        if (Record is { HasClaimedEventRewards: false, CurrentEventID.Length: > 0 })
            return;
        var owned = s_counted.Select(type => $"{type} {BootedGame.Wallet.GetCurrency(type).Value}");
        // The label stands first on both sides, so that a failure names its day.
        Assert.Equal([when, .. m_books.Select(static book => $"{book.Key} {book.Value}")], [when, .. owned]);
        Assert.Equal(m_pieces, PlayerInventoryManager.Instance!.OwnedItems.Sum(static piece => piece.Count));
    }

    private void CheckBuffs()
    {
        // On a Friday this is day_friday. The expected list has to be written in alphabetical
        // order, as the active buffs are sorted before the comparison.
        List<string> expected = [$"day_{m_game.Clock.UtcNow.DayOfWeek.ToString().ToLowerInvariant()}"];
        if (ModeManager.Current == ModeType.EventMode)
            expected.AddRange(["event_boost_coins", "event_boost_fps", Events.CurrentEvent!.Definition!.InternalBuffIDs[0]]);
        Assert.Equal(expected, ClickerEngine.Instance!.BuffManager.GetActiveBuffs().Select(static buff => buff.ID)
            .Where(static id => id.StartsWith("day_", StringComparison.Ordinal) || id.StartsWith("party_", StringComparison.Ordinal)
                || id.StartsWith("event_", StringComparison.Ordinal)).Order());
    }

    private void Note(RewardDefinition reward)
    {
        foreach (var (type, amount) in reward.Rewards)
        {
            if (m_books.ContainsKey(type))
                m_books[type] += amount;
        }
    }

    private void Spend(double gems) => m_books[CurrencyType.Premium] -= gems;

    private void EndInTheMiddle()
    {
        // The first end is a crash, the second a closing with a minute away, and so on in turn.
        if (m_ends++ % 2 == 0)
            m_game.ReturnAfterCrash();
        else
            m_game.CloseAndReturn(60);
        HearOfParties();
    }

    /// <summary>The club tells of its parties and their bowls.</summary>
    private void HearOfParties()
    {
        // Whole turns since the start: after 7 days 604,800 / 302,400 = 2, the third party. This
        // turn and the next are told, so there is a coming event to find as well.
        var turn = (int)((UtilTime.SecondsSinceEpoch - m_start) / c_rhythm);
        Events.LimitedTimeEventScheduler.Rebuild(Enumerable.Range(turn, 2).SelectMany(i => new[]
        {
            Tell(i, new() { ["id"] = $"event_{PartyOf(i)}" }),
            Tell(1000 + i, new Dictionary<string, object?>(BowlOf(PartyOf(i))) { ["GachaID"] = $"gacha_{i}" }, i)
        }));
        var now = m_game.Clock.UtcNow;
        Events.GetCurrentEvent(now);
        Events.GetNextEvents(now);
        Events.CurrentEvent?.StartEvent();
        m_game.Play(0.6);

        // A bowl's id is 1000 above its party's to keep them apart, while the last argument gives
        // it the same times. Its GachaID carries the turn, so a party that returns three turns
        // later brings a bowl of its own.
        Online.LimitedTimeEvent Tell(int id, Dictionary<string, object?> data, int? at = null) => Online.LimitedTimeEvent.CreateFromDataTree(new()
        {
            ["id"] = (long)id,
            ["hash"] = "",
            ["data"] = data,
            ["type"] = 258L,
            ["start_time"] = (long)(m_start + (at ?? id) * c_rhythm),
            ["end_time"] = (long)(m_start + (at ?? id) * c_rhythm + c_duration)
        })!;
    }

    /// <summary>
    /// Takes the bowl from the game's content on disk and throws if none is listed for the party.
    /// </summary>
    private static Dictionary<string, object?> BowlOf(string party) =>
        ((List<object?>)JSON.Deserialise(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "content", "data", "EventGachas.json")))!)
        .Cast<Dictionary<string, object?>>().First(box => box["GachaID"] as string == $"gacha_{party}");

    private void GoTo(ModeType mode)
    {
        ModeManager.Instance!.ChangeMode(mode);
        m_game.PlayUntil(static () => !ModeManager.Instance!.IsChangingModes);
        Assert.Equal(mode, ModeManager.Current);
    }

    private void Listen(LogChannel channel, string line)
    {
        if (channel == LogChannel.Error && Environment.CurrentManagedThreadId == m_thread)
            m_errors.Add(line);
    }
}

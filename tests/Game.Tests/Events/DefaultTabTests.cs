/*
 * Sets up trophies, donut runs, finished missions, tickets and a party row by row, and checks
 * which tab of the events popup is chosen. Each row builds its own game, and the override is tried
 * last because it beats whatever the game offers.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

public sealed class DefaultTabTests
{
    /// <summary>
    /// Leaves the day's event unset, in contrast to 0, which gives a day without a finished
    /// mission.
    /// </summary>
    private const int c_noDay = -1;

    /// <summary>
    /// Neighbouring rows show the borders: a donut run draws the player at 30 trophies but not at
    /// 25, and at -9 attempts but not at -10, when the bought runs are used up.
    /// </summary>
    [Theory]
    [InlineData(25, 1, 0, 0, true, LimitedTimeEventsOverviewPopup.DailyTab)]
    [InlineData(30, 1, 1, 0, true, LimitedTimeEventsOverviewPopup.DailyTab)]
    [InlineData(30, 1, 0, 0, true, LimitedTimeEventsOverviewPopup.DonutsTab)]
    [InlineData(30, 0, 0, 1, true, LimitedTimeEventsOverviewPopup.DailyTab)]
    [InlineData(30, 0, 0, 0, true, LimitedTimeEventsOverviewPopup.PartyTab)]
    [InlineData(30, 0, 0, 0, false, LimitedTimeEventsOverviewPopup.DailyTab)]
    [InlineData(30, -10, c_noDay, 0, false, LimitedTimeEventsOverviewPopup.PartyTab)]
    [InlineData(30, -9, c_noDay, 0, false, LimitedTimeEventsOverviewPopup.DonutsTab)]
    public void TheEventsOpenWhereThereIsMostToDo(
        double trophies, int donutRuns, int missionsDone, double tickets, bool hasParty, int expected)
    {
        using var game = new TestGame();
        game.AddAllManagers();
        game.Play(0.1);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = trophies;
        // Comes after the trophies, so that it starts with the progress of this row.
        game.Add<FeatureUnlockManager>().Initalize();
        var events = LimitedTimeEventsManager.Instance!;
        events.DailyDonutsEventManager.CurrentDailyDonutEvent = new DailyDonutEvent(Party.Schedule(""), null) { AttemptsRemaining = donutRuns };
        if (missionsDone != c_noDay)
        {
            var today = events.DailyEventsManager.CurrentDailyEvent = new DailyEvent(Party.Schedule(""), null);
            today.Missions.Take(missionsDone).ToList().ForEach(static mission => mission.IncreaseValue(mission.TargetValue));
        }

        game.Wallet.SetCurrency(CurrencyType.DailySpinTicket, tickets, save: false, updateUI: false);
        if (hasParty)
            Party.Begin();
        var popup = new SceneObject("Events").Add<LimitedTimeEventsOverviewPopup>();
        Assert.Equal(expected, popup.FindMostToDo());
        popup.SetDefaultTabOverride(LimitedTimeEventsOverviewPopup.PartyTab);
        Assert.Equal(LimitedTimeEventsOverviewPopup.PartyTab, popup.FindMostToDo());
    }
}

/*
 * Clicks on the bottom bar as a player would and checks which tabs open, which stay dark and what
 * their badges tell. A test begins with Open, which adds the managers, sets the trophies, prepares
 * the feature unlocks and only then loads the bar, so that the bar finds its state ready. Press
 * clicks a tab by its place on the screen, and m_pressed gathers the presses that the bar reports.
 * Where a test changes progress later, it raises the matching events by hand so that the tabs and
 * badges catch up.
 */
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class BottomBarTests : ScreenTest
{
    /// <summary>
    /// Filled through OnBottomBarButtonPressed, so a tab that is still dark leaves nothing here.
    /// </summary>
    private readonly List<BottomBarButtonType> m_pressed = [];

    private static ProgressionData Progress => WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode);

    [Fact]
    public void OneTabIsOpenAndASecondPressClosesIt()
    {
        var bar = Open(trophies: 30);
        Press(0);
        Press(4);
        Studio.Photograph("bar-late");
        Assert.Equal([false, false, false, false, true, false], bar.BottomBarButtons.Select(tab => tab.IsOpen()));

        Press(4);
        Assert.DoesNotContain(bar.BottomBarButtons, tab => tab.IsOpen());
        // The press that closes a tab is reported like the one that opened it, so the outfits
        // appear twice.
        Assert.Equal(
            [BottomBarButtonType.ClickerGeneratorTab, BottomBarButtonType.OutfitsTab, BottomBarButtonType.OutfitsTab],
            m_pressed);
    }

    [Fact]
    public void TabsStayDarkUntilTheirFeatureOpens()
    {
        var bar = Open(trophies: 1);
        Press(2);
        Studio.Photograph("bar-early");
        Assert.Empty(m_pressed);
        var store = bar.BottomBarButtons[2];
        // The dark tab shows its lock and, as m_pressed is still empty, swallowed the click.
        Assert.Equal(UINotificationType.Unlock, store.UINotificationHandler!.CurrentNotificationType);

        Progress.WorldProgression = 4;
        App.GameEventManager.WorldProgressionComplete(Progress);
        App.UIEventManager.WorldProgressionUIRefresh();
        // The first wait catches the opening under way for the photograph. The second lets it
        // finish before the tab is pressed.
        Studio.Game.Play(0.7);
        Studio.Photograph("bar-opening");
        Studio.Game.Play(0.6);
        Press(2);
        Studio.Photograph("bar-opened");
        Assert.True(store.IsOpen());
        // A free bowl has been waiting there.
        Assert.Equal(UINotificationType.New, store.UINotificationHandler.CurrentNotificationType);
    }

    [Fact]
    public void ALockPromisesOnlyTrophiesThatAreStillToBeWon()
    {
        var bar = Open(trophies: 0);
        Progress.Node = 1;
        App.GameEventManager.ProgressionNodeComplete(Progress);
        // With no trophy won yet the first tab shows a bare lock, without a number. After one
        // trophy the store's lock names the 4 that are needed.
        Assert.Equal("<sprite name=Lock>", LockOf(bar.BottomBarButtons[0]));
        Progress.WorldProgression = 1;
        App.GameEventManager.WorldProgressionComplete(Progress);
        App.UIEventManager.WorldProgressionUIRefresh();
        Assert.Equal("<sprite name=Lock><sprite name=TrophyWhite>4", LockOf(bar.BottomBarButtons[2]));

        static string LockOf(BottomBarButton tab) => tab.UINotificationHandler!.Notifications
            .Find(badge => badge.NotificationType == UINotificationType.Unlock)!.NotificationText!.Text;
    }

    [Fact]
    public void TabWithoutAScreenStaysDark()
    {
        Open(trophies: 100);
        // This second bar is given the store alone. The tabs before it have no screen to open and
        // stay disabled despite the 100 trophies, while the store at index 2 is ready.
        var bar = Studio.Stage.LoadNow(new BottomBarScene([BottomBarButtonType.StoreTab])).Get<BottomBarScreen>()!;
        Studio.Game.Play(0.3);
        Assert.Equal(
            [ButtonState.Disabled, ButtonState.Disabled, ButtonState.Standard],
            bar.BottomBarButtons.Take(3).Select(tab => tab.ButtonState));
    }

    /// <summary>
    /// The edges of the rule: coins for three levels show the mark and coins for two do not, and at
    /// 10 trophies it still shows while at 10.5 it is gone.
    /// </summary>
    [Theory]
    [InlineData(10, 3, UINotificationType.Exlamation)]
    [InlineData(10, 2, UINotificationType.None)]
    [InlineData(10.5, 3, UINotificationType.None)]
    public void AffordableLevelsOfTheOwnCatShowEarlyOn(double trophies, int levels, UINotificationType expected)
    {
        var bar = Open(trophies);
        var cat = Clicker.ClickerEngine.Instance!.BaseClickerGenerator;
        // Rounded up, so that a fraction in the price cannot leave the purse just short of the
        // levels asked for.
        Studio.Game.Wallet.SetCurrency(CurrencyType.Soft, Math.Ceiling(cat.GetMultiBuyCost(levels, useLevelCap: true)), save: false, updateUI: true);
        Assert.Equal(expected, bar.BottomBarButtons[0].UINotificationHandler!.CurrentNotificationType);
    }

    /// <summary>
    /// A finished mission brings the number, donut runs alone bring only the exclamation mark, and
    /// nothing to do brings no badge.
    /// </summary>
    [Theory]
    [InlineData(1, 0, UINotificationType.Exlamation)]
    [InlineData(1, 2, UINotificationType.Number)]
    [InlineData(0, 0, UINotificationType.None)]
    public void EventsTellWhatThereIsToDo(int donutRuns, int missions, UINotificationType expected)
    {
        var bar = Open(trophies: 30);
        var events = LimitedTimeEventsManager.Instance!;
        events.DailyDonutsEventManager.CurrentDailyDonutEvent = new DailyDonutEvent(Party.Schedule(""), null) { AttemptsRemaining = donutRuns };
        var today = events.DailyEventsManager.CurrentDailyEvent = new DailyEvent(Party.Schedule(""), null);
        today.Missions.Take(missions).ToList().ForEach(static mission => mission.IncreaseValue(mission.TargetValue));
        // The managers were filled directly, so this event, with a blank mission, makes the badge
        // look again.
        App.GameEventManager.MissionCompleted(new Mission());
        var badges = bar.BottomBarButtons[3].UINotificationHandler!;
        Assert.Equal(expected, badges.CurrentNotificationType);
        // The number is kept up to date even when another badge is on show: one run and two
        // missions give 3, one run alone gives 1.
        Assert.Equal(
            $"{donutRuns + missions}",
            badges.Notifications.Find(badge => badge.NotificationType == UINotificationType.Number)!.NotificationText!.Text);
    }

    [Fact]
    public void TheBadgeOfEventsGoesWithWhatItTellsOf()
    {
        var badges = Open(trophies: 30).BottomBarButtons[3].UINotificationHandler!;
        var events = LimitedTimeEventsManager.Instance!;
        var mission = BeginDay().Missions[0];
        // From here on no event is raised by hand. Finishing a mission, a new day and the start
        // and end of a party must each move the badge by themselves.
        mission.IncreaseValue(mission.TargetValue);
        Assert.Equal(UINotificationType.Number, badges.CurrentNotificationType);
        BeginDay();
        Assert.Equal(UINotificationType.None, badges.CurrentNotificationType);
        Party.Begin();
        Assert.Equal(UINotificationType.New, badges.CurrentNotificationType);
        events.EndCurrentEvent(Studio.Stage.Clock.UtcNow);
        Assert.Equal(UINotificationType.None, badges.CurrentNotificationType);

        DailyEvent BeginDay()
        {
            // The day is made the current one before it starts, so whoever reacts to the start
            // finds the new day and not the old.
            var day = events.DailyEventsManager.CurrentDailyEvent = new DailyEvent(Party.Schedule(""), null);
            day.StartEvent();
            return day;
        }
    }

    /// <summary>
    /// Leaves the bar loaded and settled for 0.3 seconds. The trophies must be set before the
    /// unlock manager is prepared, as tests rely on tabs being open or dark from the first look.
    /// </summary>
    private BottomBarScreen Open(double trophies)
    {
        Studio.Game.AddAllManagers();
        Studio.Game.Play(0.1);
        Progress.WorldProgression = trophies;
        Studio.Game.Add<FeatureUnlockManager>().Initalize();
        App.UIEventManager.OnBottomBarButtonPressed += m_pressed.Add;
        var bar = Studio.Stage.LoadNow(new BottomBarScene(Enum.GetValues<BottomBarButtonType>())).Get<BottomBarScreen>()!;
        Studio.Game.Play(0.3);
        return bar;
    }

    private void Press(int tab)
    {
        // Tabs are 180 wide and the click lands in the middle: tab 0 at 90, tab 4 at 810.
        Studio.Click(90 + 180 * tab, 1820);
        Studio.Game.Play(0.3);
    }
}

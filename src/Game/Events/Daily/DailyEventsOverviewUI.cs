/*
 * Fills the page of the daily missions and keeps it up to date while it is shown. OnEnable draws
 * everything from the current daily event and then subscribes; OnDisable undoes the subscriptions,
 * so a hidden page misses changes and catches up when it is next enabled. RefreshUI redraws the
 * whole page for a new day or language, while a change of tickets touches just the spin button and
 * the wheel, and a completed mission just the list. The spin itself belongs to DailyEvent, to
 * which the button passes on the press.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The page of the daily missions: the day's name and buff, its missions, and the prize wheel.</summary>
public sealed class DailyEventsOverviewUI : Component
{
    private const float c_noTicketsWheelSpeed = 10;
    private const float c_canSpinWheelSpeed = 100;

    public GameText DailyEventsDescriptionText { get; set; } = null!;

    public MissionList Missions { get; set; } = null!;

    public ScrollView MissionScrollRect { get; set; } = null!;

    public UberButton SpinButton { get; set; } = null!;

    public UberButton OddsButton { get; set; } = null!;

    /// <summary>Turns faster when the player can spin.</summary>
    public RaysRotator WheelSpin { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public DailyEventPrizeWheelOddsPopup DailyEventPrizeWheelOddsPopup { get; set; } = null!;

    internal PageTitle Title { get; set; } = null!;

    internal PrizeIcons Prizes { get; set; } = null!;

    /// <summary>
    /// Read anew at each use, because the manager replaces the event when a day ends; a kept
    /// reference would go on showing yesterday.
    /// </summary>
    private static DailyEvent? CurrentEvent => LimitedTimeEventsManager.Instance?.CurrentDailyEvent;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    protected override void OnEnable()
    {
        DailyEventPrizeWheelOddsPopup.GetPopupParent().SetActive(false);
        RefreshUI(CurrentEvent);
        LocalisationManager.OnLanguageChangedEvent += ShowAnew;
        App.GameEventManager.OnMissionCompleted += OnMissionCompleted;
        App.GameEventManager.OnLimitedTimeEventStarted += OnLimitedTimeEventStarted;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        SpinButton.OnButtonPressed += SpinButtonPressed;
        OddsButton.OnButtonPressed += ShowWheelOdds;
    }

    protected override void OnDisable()
    {
        LocalisationManager.OnLanguageChangedEvent -= ShowAnew;
        App.GameEventManager.OnMissionCompleted -= OnMissionCompleted;
        App.GameEventManager.OnLimitedTimeEventStarted -= OnLimitedTimeEventStarted;
        SpinButton.OnButtonPressed -= SpinButtonPressed;
        OddsButton.OnButtonPressed -= ShowWheelOdds;
        // The whole game may be closing.
        if (ProfileManager.Instance is { } profile)
            profile.Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
    }

    protected override void OnUpdate()
    {
        if (CurrentEvent is { } today)
            Title.ShowTimeLeft(today.EndDate);
    }

    /// <summary>
    /// The tickets aren't checked here: StartClaimDailySpinReward spends the cost itself and stops
    /// if that fails.
    /// </summary>
    private static void SpinButtonPressed() => CurrentEvent?.StartClaimDailySpinReward();

    private void ShowAnew() => RefreshUI(CurrentEvent);

    private void RefreshUI(DailyEvent? day)
    {
        if (day is null)
            return;
        Title.ShowName(LocalizationUtil.GetNameLocalization(day.ID));
        Title.ShowTimeAnew();
        DailyEventsDescriptionText.Text = string.Join("\n", day.ExternalBuffDefinitions.OfType<BuffDefinition>().Select(
            buff => BuffDescriptionPopulator.GetBuffDescription(buff, DailyEventsDescriptionText.Colour, 1)));
        Cat.ShowDressed(null);
        Prizes.Show(day);
        UpdateSpinButton(day);
        Missions.Show(day.Missions);
        // Comes after Missions.Show, as the height of the scrolled content is taken from the list.
        ScrollToTop();
    }

    private void UpdateSpinButton(DailyEvent day)
    {
        // One answer drives both button and wheel, so they can't disagree about whether a spin is
        // affordable.
        var canSpin = Wallet.CanMakePurchase(day.DailySpinCost);
        SpinButton.SetCost(day.DailySpinCost);
        SpinButton.SetButtonState(canSpin ? ButtonState.CTA : ButtonState.Disabled);
        WheelSpin.SetSpeed(canSpin ? c_canSpinWheelSpeed : c_noTicketsWheelSpeed);
    }

    private void ScrollToTop()
    {
        // The size is set first, because a normalised position is relative to the content's
        // height; 1 is the top.
        MissionScrollRect.Content.SizeDelta = new(0, DailyPage.ListMargin + Missions.Height);
        MissionScrollRect.VerticalNormalisedPosition = 1;
    }

    private void OnCurrencyUpdated(CurrencyType type, double previous, double current)
    {
        if (type == CurrencyType.DailySpinTicket && CurrentEvent is { } today)
            UpdateSpinButton(today);
    }

    private void OnLimitedTimeEventStarted(LimitedTimeEvent? started)
    {
        // The day comes from the argument; other kinds of event leave the page alone.
        if (started is DailyEvent day)
            RefreshUI(day);
    }

    /// <summary>
    /// Equal counts mean that no mission was added, so the rows only need sorting. ScrollToTop
    /// follows in both cases, as new rows change the height of the list.
    /// </summary>
    private void OnMissionCompleted(Mission mission)
    {
        // A lesson may have added missions.
        if (CurrentEvent is { } today && today.Missions.Count != Missions.Rows.Count)
            Missions.Show(today.Missions);
        else
            Missions.Sort();
        ScrollToTop();
    }

    private void ShowWheelOdds() => DailyEventPrizeWheelOddsPopup.OpenScreen();
}

using System.Collections;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The row of the Helping Paw, which bites for the player for a while.</summary>
public sealed class AutoClickerUI : ScrollGridObject
{
    private const string c_sink = "autoClicker";
    private const float c_adRefreshTimeMax = 5;

    private float m_currentRefreshTime;
    private int m_secondsShown;

    public UberButton AdButton { get; set; } = null!;

    public GameText Header { get; set; } = null!;

    public GameText Description { get; set; } = null!;

    private static AutoClickerManager AutoClicker => AutoClickerManager.Instance!;

    protected override void OnEnable()
    {
        App.GameEventManager.OnAutoClickerStateChanged += OnAutoClickerStateChanged;
        App.GameEventManager.OnRewardedAdAvailabilityChanged += OnAvailabilityChanged;
        ProfileManager.Instance!.Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        AdButton.OnButtonPressed += AdButtonPressed;
        LocalisationManager.OnLanguageChangedEvent += ShowTexts;
        UpdateState();
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnAutoClickerStateChanged -= OnAutoClickerStateChanged;
        App.GameEventManager.OnRewardedAdAvailabilityChanged -= OnAvailabilityChanged;
        ProfileManager.Instance!.Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        AdButton.OnButtonPressed -= AdButtonPressed;
        LocalisationManager.OnLanguageChangedEvent -= ShowTexts;
    }

    protected override void OnUpdate()
    {
        if (AutoClicker.IsActive)
        {
            if ((int)AutoClicker.TimeRemaining() + 1 != m_secondsShown)
                ShowTimeLeft();
            return;
        }
        m_currentRefreshTime -= Stage.Time.Delta;
        if (m_currentRefreshTime <= 0)
            UpdateButtonState();
    }

    private void UpdateState()
    {
        ShowTexts();
        if (!AutoClicker.IsActive && !App.GameStateManager.IsLoading
            && SceneStateManager.Instance?.IsLoadingInitialScenes != true && ModeManager.Instance?.IsChangingModes != true)
            AutoClickerManager.Offer.Send(CountType.Impression);
        UpdateButtonState();
    }

    private void ShowTexts()
    {
        if (AutoClicker.IsActive)
        {
            LocalizationUtil.SetText(Header, "AutoClickerActiveHeader");
            ShowTimeLeft();
            return;
        }
        var definition = AutoClicker.BuffDefinition;
        LocalizationUtil.SetText(Header, "AutoClickerInactiveHeader");
        LocalizationUtil.SetText(
            Description, "AutoClickerInactiveDesc", definition.Value,
            UtilStringFormator.FormatTime(definition.Duration, Description.Colour));
    }

    private void ShowTimeLeft()
    {
        m_secondsShown = (int)AutoClicker.TimeRemaining() + 1;
        LocalizationUtil.SetText(
            Description, "TimeRemainingVersion2", UtilStringFormator.FormatTime(m_secondsShown, Description.Colour));
    }

    private void UpdateButtonState()
    {
        m_currentRefreshTime = c_adRefreshTimeMax;
        AdButton.Object.SetActive(!AutoClicker.IsActive);
        AdButton.SetDynamicAdCost();
    }

    private void AdButtonPressed()
    {
        if (!AutoClicker.IsActive && RewardedBreak.SpendTicket(c_sink, AutoClicker.ActivateAutoClickerFromTicket))
        {
            AutoClickerManager.Offer.Send(CountType.Skip);
            return;
        }
        AutoClickerManager.Offer.Send(CountType.Click);
        AutoClicker.ActivateAutoClicker();
    }

    private void OnAvailabilityChanged(bool isAvailable) => UpdateButtonState();

    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (type == CurrencyType.AdTicket)
            StartSequence(UpdateNextFrame());
    }

    private void OnAutoClickerStateChanged(bool isActive) => StartSequence(UpdateNextFrame());

    private IEnumerator UpdateNextFrame()
    {
        // `AutoClickerManager.IsActive` changes only after the event.
        yield return null;
        UpdateState();
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The coin wheel's button beside the table: an offer, or the time that a boost still has.</summary>
public sealed class EarningsMultiplierScreen : ScreenBase
{
    private const float c_secondsBetweenWiggles = 3;
    private const float c_wiggleSeconds = 0.6f;
    private const float c_wiggleAngle = 6;

    private bool m_isWiggling;
    private float m_wiggleTime;
    private int m_secondsShown;

    public UberButton IconButton { get; set; } = null!;

    /// <summary>The button's parent while this screen is closed.</summary>
    public SceneObject IconButtonParentStartingParent { get; set; } = null!;

    public EarningsMultiplierPopup EarningsMultiplierPopup { get; set; } = null!;

    /// <summary>What the least spin brings: "x2" and a coin.</summary>
    internal static object?[] OfferArguments =>
    [
        App.DefinitionManager.GetBuffDefinitionByID(EarningsMultiplierManager.BuffID)!.GetMultiplierByLevel(1) + 1,
        RichTextIconFormatter.FormatCurrencyIcon(CurrencyType.Soft)
    ];

    private static EarningsMultiplierManager Wheel => EarningsMultiplierManager.Instance!;

    private static bool IsUnlocked => FeatureUnlockManager.IsFeatureUnlocked(FeatureID.EarningsMultiplier);

    protected override void AddEvents()
    {
        IconButton.OnButtonPressed += EarningsMultiplierPopup.OpenScreen;
        Wheel.OnBuffDurationChanged += OnBuffDurationChanged;
        Wheel.OnBuffStateChanged += OnBuffStateChanged;
        App.GameEventManager.OnFeatureLockUpdated += OnFeatureLockUpdated;
        App.GameEventManager.OnAppResumedTime += OnAppResumedTime;
        SideButtonScreen.Instance?.AddButton(IconButton.Object, SideButtonScreen.Side.Right, forceToTop: true);
    }

    protected override void RemoveEvents()
    {
        IconButton.OnButtonPressed -= EarningsMultiplierPopup.OpenScreen;
        App.GameEventManager.OnFeatureLockUpdated -= OnFeatureLockUpdated;
        App.GameEventManager.OnAppResumedTime -= OnAppResumedTime;
        SideButtonScreen.Instance?.RemoveButton(IconButton.Object, IconButtonParentStartingParent);
        // The whole game may be closing.
        if (EarningsMultiplierManager.Instance is not { } wheel)
            return;
        wheel.OnBuffDurationChanged -= OnBuffDurationChanged;
        wheel.OnBuffStateChanged -= OnBuffStateChanged;
    }

    protected override void RefreshScreen()
    {
        EarningsMultiplierPopup.GetPopupParent().SetActive(false);
        if (!IsUnlocked)
            return;
        if (Wheel.IsApplied)
            ShowTimeLeft();
        else
            ShowOffer();
        ToggleWiggle(!Wheel.IsApplied);
    }

    protected override void OnUpdate()
    {
        if (!m_isWiggling)
            return;
        m_wiggleTime = (m_wiggleTime + Stage.Time.Delta) % c_secondsBetweenWiggles;
        var way = m_wiggleTime / c_wiggleSeconds;
        IconButton.ScaleParent!.Transform.LocalRotation =
            way < 1 ? c_wiggleAngle * MathF.Sin(way * MathF.Tau * 2) * (1 - way) : 0;
    }

    private void ShowOffer()
    {
        m_secondsShown = 0;
        IconButton.SetText(LocalizationIDs.Boost, OfferArguments);
    }

    private void ShowTimeLeft() => IconButton.SetTextDirectly(
        UtilStringFormator.FormatTime(Wheel.GetTimeRemaining(), IconButton.PrimaryText!.Colour));

    private void ToggleWiggle(bool isOn)
    {
        m_isWiggling = isOn;
        m_wiggleTime = 0;
        IconButton.ScaleParent!.Transform.LocalRotation = 0;
        IconButton.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, isOn);
    }

    private void OnBuffDurationChanged(double remaining)
    {
        var seconds = (int)remaining;
        if (seconds == m_secondsShown)
            return;
        m_secondsShown = seconds;
        ShowTimeLeft();
        if (EarningsMultiplierPopup.IsOpen())
            EarningsMultiplierPopup.Refresh(sendCTAImpression: remaining <= 0);
    }

    private void OnBuffStateChanged(bool isApplied)
    {
        if (isApplied)
        {
            m_secondsShown = 0;
            // Buffs don't run while the game is paused, as in a lesson, so no change of the duration would show the time.
            ShowTimeLeft();
            ToggleWiggle(false);
        }
        else if (IsUnlocked)
        {
            ShowOffer();
            ToggleWiggle(true);
        }
        if (EarningsMultiplierPopup.IsOpen())
            EarningsMultiplierPopup.Refresh(sendCTAImpression: true);
    }

    /// <summary>The boost may have run out meanwhile.</summary>
    private void OnAppResumedTime(TimeSpan time, bool resumedFromAd, bool subtrackTime) => OnBuffStateChanged(Wheel.IsApplied);

    private void OnFeatureLockUpdated(FeatureID feature, FeatureState state)
    {
        if (feature != FeatureID.EarningsMultiplier || state != FeatureState.Unlocked)
            return;
        ShowOffer();
        ToggleWiggle(true);
    }
}

using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>The coin wheel. A spin costs a cat break or a ticket; further ones change or extend the boost.</summary>
public sealed class EarningsMultiplierPopup : NestedPopup
{
    private const string c_sink = "earningsMultiplier";
    private const string c_rewardSmall = "rewards/coin-sweep";
    private const string c_rewardLarge = "rewards/milestone";
    private const float c_adRefreshTimeMax = 5;
    private const float c_idleHeight = 1082;
    private const float c_runningHeight = 1128;
    private const int c_hoursOfAnExtension = 4;

    private readonly List<SceneObject> m_hiddenDuringSpin = [];
    private SceneObject m_panel = null!;
    private SceneObject m_inactiveParent = null!;
    private SceneObject m_activeParent = null!;
    private SceneObject m_wheelPlace = null!;
    private GameText m_timerValueText = null!;
    private GameText m_multiplierValueText = null!;
    private WheelSpinner m_wheel = null!;
    private ParticleSystem m_endParticles = null!;
    private float m_currentRefreshTime;
    private bool m_isSpinning;

    public UberButton AdButtonSpin { get; private set; } = null!;

    public UberButton AdButtonExtend { get; private set; } = null!;

    private static EarningsMultiplierManager Wheel => EarningsMultiplierManager.Instance!;

    private static bool CanCount =>
        !App.GameStateManager.IsLoading && SceneStateManager.Instance is { IsLoadingInitialScenes: false }
        && ModeManager.Instance is { IsChangingModes: false };

    public static EarningsMultiplierPopup Create(SceneObject canvas)
    {
        var pieces = Kit.Popup(canvas, 80, 400, 920, c_idleHeight, "EaningsMultiplierHeader");
        pieces.Root.SetActive(false);
        var popup = CreateFor<EarningsMultiplierPopup>(pieces.Root);
        popup.HeaderText = pieces.Header;
        popup.Build(pieces.Panel);
        popup.m_hiddenDuringSpin.Add(pieces.Close!.Object);
        Kit.Teach(pieces.Close, "WheelClose");
        return popup;
    }

    /// <summary>Shows the boost that runs, or what a spin would bring.</summary>
    public void Refresh(bool sendCTAImpression)
    {
        // Refreshed when the wheel has stopped, so as not to give away the result.
        if (m_isSpinning)
            return;
        var isRunning = Wheel.IsApplied;
        m_activeParent.SetActive(isRunning);
        m_inactiveParent.SetActive(!isRunning);
        AdButtonExtend.Object.SetActive(isRunning);
        AdButtonSpin.SetText(isRunning ? "Respin" : "Spin");
        Arrange(isRunning);
        RefreshButtonState();
        if (isRunning)
        {
            m_timerValueText.Text = UtilStringFormator.FormatTime(Wheel.GetTimeRemaining(), m_timerValueText.Colour);
            m_multiplierValueText.Text = $"x{UtilStringFormator.FormatNumber(Wheel.GetMultiplierLevel() + 1)}";
        }
        else
        {
            m_wheel.SetStartingValue(0);
        }
        if (sendCTAImpression && CanCount)
            CountOffers(isRunning);
    }

    /// <summary>Can't be closed while the wheel turns, so that the player sees the result.</summary>
    public override bool BackButtonPressed()
    {
        if (!m_isSpinning)
            CloseScreen();
        return true;
    }

    /// <summary>Closes even while the wheel turns: the boost was granted when the spin began.</summary>
    public override void MakeWay() => CloseScreen();

    protected override void AddEvents()
    {
        AdButtonSpin.OnButtonPressed += OnAdButtonPressed;
        AdButtonExtend.OnButtonPressed += OnAdButtonExtendPressed;
        ProfileManager.Instance!.Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        Wheel.OnSpinWheel += OnSpinWheel;
        App.GameEventManager.OnRewardedAdAvailabilityChanged += OnRewardedAdAvailabilityChanged;
    }

    protected override void RemoveEvents()
    {
        AdButtonSpin.OnButtonPressed -= OnAdButtonPressed;
        AdButtonExtend.OnButtonPressed -= OnAdButtonExtendPressed;
        App.GameEventManager.OnRewardedAdAvailabilityChanged -= OnRewardedAdAvailabilityChanged;
        // The whole game may be closing.
        if (ProfileManager.Instance is { } profile)
            profile.Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        if (EarningsMultiplierManager.Instance is { } wheel)
            wheel.OnSpinWheel -= OnSpinWheel;
    }

    protected override void OnScreenClosed()
    {
        StopSequences();
        m_isSpinning = false;
        ShowControls(true);
    }

    protected override void RefreshPopupUI() =>
        m_wheel.SetStartingValue(Array.LastIndexOf(Wheel.Multipliers, Wheel.GetMultiplierLevel()) + 1);

    protected override void OnScreenOpened() => Refresh(sendCTAImpression: true);

    protected override void OnUpdate()
    {
        if (!IsOpen() || m_isSpinning)
            return;
        m_currentRefreshTime += Stage.Time.Delta;
        if (m_currentRefreshTime >= c_adRefreshTimeMax)
            RefreshButtonState();
    }

    private static void CountOffers(bool isRunning)
    {
        if (!isRunning)
            EarningsMultiplierManager.Offer("spin").Send(CountType.Impression);
        else if (Wheel.GetMultiplierLevel() < Wheel.Multipliers[^1])
            EarningsMultiplierManager.Offer("respin").Send(CountType.Impression);
        if (isRunning && Wheel.CanStack())
            EarningsMultiplierManager.Offer("extend").Send(CountType.Impression);
    }

    private void RefreshButtonState()
    {
        m_currentRefreshTime = 0;
        Offer(AdButtonExtend, Wheel.NumberOfAvailableStacks() > 0 && Wheel.CanStack());
        Offer(AdButtonSpin, Wheel.GetMultiplierLevel() < Wheel.Multipliers[^1]);
    }

    private static void Offer(UberButton button, bool isOffered)
    {
        if (isOffered)
        {
            button.SetDynamicAdCost();
            return;
        }
        button.SetButtonState(ButtonState.Disabled);
        button.SetSpinner(false);
        button.HideCost();
    }

    private void OnAdButtonPressed()
    {
        if (m_isSpinning)
            return;
        var name = Wheel.IsApplied ? "respin" : "spin";
        if (RewardedBreak.SpendTicket(c_sink, Wheel.SpinMultiplierWheels))
        {
            EarningsMultiplierManager.Offer(name).Send(CountType.Skip);
            return;
        }
        EarningsMultiplierManager.Offer(name).Send(CountType.Click);
        Wheel.InitiateSpinAd();
    }

    private void OnAdButtonExtendPressed()
    {
        if (m_isSpinning || !Wheel.CanStack())
            return;
        var isExtended = Wheel.IsApplied;
        var isPaid = RewardedBreak.SpendTicket(c_sink, Wheel.ExtendMultiplier);
        if (isExtended)
            EarningsMultiplierManager.Offer("extend").Send(isPaid ? CountType.Skip : CountType.Click);
        if (!isPaid)
            Wheel.InitiateExtendAd();
    }

    private void OnSpinWheel(int index) => StartSequence(SpinSequence(index));

    private IEnumerator SpinSequence(int index)
    {
        // The boost counts from now on, so that it isn't lost with a game that ends before the wheel.
        var spin = m_wheel.Spin(index + 1, playEnterAnimation: false);
        var value = Wheel.Multipliers[index];
        m_isSpinning = true;
        Wheel.GainMultiplier(value);
        ProfileManager.SaveProfile(true);
        ShowControls(false);
        yield return spin;

        m_isSpinning = false;
        AudioManager.PlayOneShot(value == Wheel.Multipliers[0] ? c_rewardSmall : c_rewardLarge);
        ShowControls(true);
        m_endParticles.Object.SetActive(false);
        m_endParticles.Object.SetActive(true);
        Refresh(sendCTAImpression: true);
    }

    private void ShowControls(bool areShown)
    {
        foreach (var control in m_hiddenDuringSpin)
            control.SetActive(areShown);
    }

    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (type == CurrencyType.AdTicket && !m_isSpinning)
            RefreshButtonState();
    }

    private void OnRewardedAdAvailabilityChanged(bool isAvailable)
    {
        if (!m_isSpinning)
            RefreshButtonState();
    }

    private void Arrange(bool isRunning)
    {
        var height = isRunning ? c_runningHeight : c_idleHeight;
        m_panel.Rect.PlaceFromTop(80, 400, 920, height);
        m_wheelPlace.Rect.PlaceFromTop(460, isRunning ? 566 : 512, 0, 0);
        if (isRunning)
            AdButtonSpin.Rect.PlaceFromTop(40, 924, 408, 152);
        else
            AdButtonSpin.Rect.PlaceFromTop(230, 874, 460, 156);
    }

    private void Build(SceneObject panel)
    {
        m_panel = panel;
        m_inactiveParent = Kit.Fill(panel, "Idle");
        Kit.CentredLine(m_inactiveParent, 460, 116, 800, TextLook.Reading(36), "EarningsMultiplierDescInactiveV2");
        m_activeParent = Kit.Fill(panel, "Running");
        m_timerValueText = AddFigure(40, "TimeLeft");
        m_multiplierValueText = AddFigure(476, "AdBoost_Profit_Multiplier");

        m_wheelPlace = Kit.Area(panel, 460, 512, 0, 0, "WheelPlace");
        m_wheel = WheelSpinner.Create(m_wheelPlace, 0, 0, 1.12f);
        for (var i = 0; i < WheelSpinner.SegmentCount; i++)
        {
            var segment = m_wheel.Segments[i];
            var size = segment.Rect.Size;
            Kit.Label(segment, 0, 0, size.X, size.Y, TextLook.White(62, KitColours.OnWorld)).Text =
                $"x{UtilStringFormator.FormatNumber(Wheel.Multipliers[i] + 1)}";
        }
        m_endParticles = Sprays.Add(m_wheelPlace, "Confetti", Sprays.Shower(panel.Stage.Art));

        AdButtonSpin = Kit.Button(panel, 230, 874, 460, 156, "Spin", ButtonState.CTA);
        Kit.Teach(AdButtonSpin, "WheelSpin");
        AdButtonExtend = Kit.Button(panel, 472, 924, 408, 152, "Extend", ButtonState.CTA);
        AdButtonExtend.Object.Name = "ExtendByHours";
        AdButtonExtend.SetText("ExtendByHours", c_hoursOfAnExtension);
        m_hiddenDuringSpin.AddRange([AdButtonSpin.Object, AdButtonExtend.Object]);
    }

    private GameText AddFigure(float x, string header)
    {
        var card = Kit.Card(m_activeParent, x, 86, 404, 124);
        Kit.Label(card, 20, 12, 364, 40, TextLook.Reading(30).Soft, header);
        return Kit.Label(card, 20, 50, 364, 58, TextLook.Bold(46));
    }
}

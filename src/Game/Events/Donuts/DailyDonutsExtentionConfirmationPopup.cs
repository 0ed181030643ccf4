using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Sells more time for all runs to come. It stays open for the next purchase.</summary>
public sealed class DailyDonutsExtentionConfirmationPopup : NestedPopup
{
    private const string c_boughtSFX = "rewards/purchase";

    private static readonly Colour s_arrow = Colour.Html("#FF9A4D");

    private GameText m_now = null!;
    private GameText m_then = null!;
    private CatVisualSetupUI m_cat = null!;
    private ParticleSystem m_celebrationParticles = null!;

    public GameText DescriptionText { get; private set; } = null!;

    public UberButton PurchaseButton { get; private set; } = null!;

    public DailyDonutsEventOverviewUI DailyDonutsEventOverviewUI { get; set; } = null!;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public static DailyDonutsExtentionConfirmationPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<DailyDonutsExtentionConfirmationPopup>(canvas, 100, 460, 880, 946, "DonutTimeExtensionHeader");
        popup.Build(panel);
        return popup;
    }

    protected override void AddEvents()
    {
        PurchaseButton.OnButtonPressed += PurchaseButtonPressed;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
    }

    protected override void RemoveEvents()
    {
        PurchaseButton.OnButtonPressed -= PurchaseButtonPressed;
        // The whole game may be closing.
        if (ProfileManager.Instance is { } profile)
            profile.Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
    }

    protected override void RefreshPopupUI()
    {
        DonutOutfit.PutOn(m_cat);
        RefreshExtentionButton();
        DailyDonutsEventOverviewUI.WriteNextDuration(DescriptionText);
        m_now.Text = DailyDonutsEventOverviewUI.Time(DailyDonutEvent.GamePlayDuration, m_now);
        m_then.Text = DailyDonutsEventOverviewUI.Time(
            DailyDonutEvent.GamePlayDuration + DailyDonutEvent.DurationPerExtention, m_then);
        PurchaseButton.SetText(
            "DonutTimeExtensionButton", DailyDonutsEventOverviewUI.Time(DailyDonutEvent.DurationPerExtention, PurchaseButton.PrimaryText!));
    }

    private void RefreshExtentionButton()
    {
        var cost = DailyDonutEvent.ExtentionCost;
        PurchaseButton.SetCost(cost);
        PurchaseButton.SetButtonState(Wallet.CanMakePurchase(cost) ? ButtonState.CTA : ButtonState.Standard);
    }

    private void OnCurrencyUpdated(CurrencyType type, double previous, double current)
    {
        if (type == CurrencyType.Premium)
            RefreshExtentionButton();
    }

    private void PurchaseButtonPressed()
    {
        if (!LimitedTimeEventsManager.Instance!.DailyDonutsEventManager.TryBuyExtention())
            return;
        DailyDonutsEventOverviewUI.Initialize();
        RefreshPopupUI();
        m_celebrationParticles.Object.SetActive(false);
        m_celebrationParticles.Object.SetActive(true);
        m_cat.Get<ClipPlayer>()!.CrossFade(CatClips.Cheer, 0.06f);
        AudioManager.PlayOneShot(c_boughtSFX);
    }

    private void Build(SceneObject panel)
    {
        Kit.Rays(panel, 440, 280, 560, Colour.Html("#FFE3B0"));
        Kit.Icon(panel, 560, 280, 330, "icon_timer");
        m_cat = ScreenCats.Seat(panel, 320, 500, 400 * ScreenCats.WidthOfHeight);
        m_celebrationParticles = Sprays.Add(panel, "Confetti", Sprays.Handful(panel.Stage.Art));
        m_celebrationParticles.Rect.PlaceFromTop(440, 320, 0, 0);

        var card = Kit.Card(panel, 40, 528, 800, 118);
        m_now = Kit.Label(card, 60, 4, 300, 98, TextLook.Bold(56), alignment: Alignment.MiddleRight);
        Kit.Icon(card, 404, 54, 70, "icon_arrow_right").Colour = s_arrow;
        m_then = Kit.Label(card, 450, 4, 320, 98, TextLook.Bold(64) with { Colour = KitColours.Gain }, alignment: Alignment.MiddleLeft);
        DescriptionText = Kit.CentredLine(panel, 440, 706, 800, TextLook.Reading(36).Soft);
        PurchaseButton = Kit.Button(panel, 210, 742, 460, 152, "DonutTimeExtensionButton", ButtonState.CTA);
    }
}

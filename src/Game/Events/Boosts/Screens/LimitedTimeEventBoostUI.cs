/*
 * Shows one boost as a card and sells its next level. Create builds the card in code, and
 * Initialize gives it a boost and can be called again with another. Show redraws everything from
 * that boost, after a purchase or a change of language, while a change of the premium balance
 * updates only the button's state. The purchase itself is made by LimitedTimeEventBoostManager.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>One boost with its levels, and a button for the next one.</summary>
internal sealed class LimitedTimeEventBoostUI : Component
{
    /// <summary>
    /// Has to agree with the maximum level that the boost manager sets, as each level needs its own
    /// pip.
    /// </summary>
    private const int c_levels = 4;

    private readonly List<LimitedTimeEventBoostPipUI> m_pip = [];
    private LimitedTimeEventBoost? m_limitedTimeEventBoost;
    private UberButton m_purchaseButton = null!;
    private GameText m_descriptionText = null!;
    private GameText m_currentMultiplierText = null!;
    private ParticleSystem m_sparks = null!;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public static LimitedTimeEventBoostUI Create(SceneObject parent, float y, string icon, Colour ground, Colour lip)
    {
        var card = ShopParts.Block(parent, 0, y, ShopParts.Width, 318, ground, lip);
        var row = card.Add<LimitedTimeEventBoostUI>();
        Kit.Piece(card, 24, 24, 196, 196, "card_window");
        Kit.Icon(card, 122, 122, 176, icon);
        var now = Kit.PlainPill(card, 24, 240, 196, 58, KitColours.Dusk);
        row.m_currentMultiplierText =
            Kit.Label(now.Object, 10, 0, 176, 54, TextLook.Bold(34) with { Colour = ColourManager.GetYellows(1) });
        row.m_descriptionText = Kit.Label(card, 250, 26, 720, 60, TextLook.Bold(36), alignment: Alignment.MiddleLeft);
        // The bar joins the centres of the first and last pip: it starts at 250 + 46 = 296 and
        // runs 3 * 108 = 324 units. Made before the pips, it lies behind them.
        PartyLook.Shape(card, 296, 211, 108 * (c_levels - 1), 10, KitColours.OnWorld);
        for (var i = 0; i < c_levels; i++)
            row.m_pip.Add(LimitedTimeEventBoostPipUI.Create(card, 250 + 108 * i, 180));
        row.m_purchaseButton = Kit.Button(card, 702, 130, 290, 166, state: ButtonState.CTA);
        row.m_sparks = Sprays.Add(card, "Sparks", Sprays.Stars(parent.Stage.Art));
        return row;
    }

    public void Initialize(LimitedTimeEventBoost boost)
    {
        m_limitedTimeEventBoost = boost;
        Show();
    }

    protected override void OnEnable()
    {
        m_purchaseButton.OnButtonPressed += OnButtonPressed;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        LocalisationManager.OnLanguageChangedEvent += Show;
    }

    protected override void OnDisable()
    {
        m_purchaseButton.OnButtonPressed -= OnButtonPressed;
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        LocalisationManager.OnLanguageChangedEvent -= Show;
    }

    private static double MultiplierOf(LimitedTimeEventBoost boost, double level) =>
        (boost.BuffDefinition?.GetMultiplierByLevel(level) ?? 0) + 1;

    private void OnCurrencyUpdated(CurrencyType type, double before, double now)
    {
        if (type == CurrencyType.Premium)
            UpdateButtonState();
    }

    private void OnButtonPressed()
    {
        // A press without a boost, or a purchase that is refused, ends here with no sparks and no
        // redraw.
        if (m_limitedTimeEventBoost is not { } boost
            || !LimitedTimeEventsManager.Instance!.LimitedTimeEventBoostManager.TryPurchaseBoost(boost))
            return;
        // The level has already risen, so this is the centre of the pip just bought: level 1 gives
        // 296, level 3 gives 296 + 216 = 512.
        m_sparks.Rect.PlaceFromTop(296 + 108 * (float)(boost.Level - 1), 216, 0, 0);
        // Switched off first, so that sparks still active from the last purchase start afresh.
        m_sparks.Object.SetActive(false);
        m_sparks.Object.SetActive(true);
        Show();
    }

    private void Show()
    {
        if (m_limitedTimeEventBoost is not { } boost)
            return;
        ShowButton(boost);
        m_descriptionText.Text = LocalizationUtil.GetDescriptionLocalization(boost.BuffDefinition?.ID ?? "");
        // The label's parent is the dark pill, which is hidden along with it while no level is
        // owned.
        m_currentMultiplierText.Object.Parent!.SetActive(boost.Level > 0);
        LocalizationUtil.SetText(m_currentMultiplierText, "CurrentMultiplier",
            UtilStringFormator.FormatClickerNumber(MultiplierOf(boost, boost.Level), 0, 2, true));
        // Pips count from 0 but levels from 1, hence i + 1. Each pip shows the multiplier of its
        // own level, not the owned one.
        for (var i = 0; i < m_pip.Count; i++)
            m_pip[i].UpdateLevelPips(boost.Level, i + 1, MultiplierOf(boost, i + 1));
    }

    private void ShowButton(LimitedTimeEventBoost boost)
    {
        UpdateButtonState();
        // At the maximum there is no further level to pay for, so the cost is cleared, and the
        // early return below avoids naming a multiplier beyond the last level.
        m_purchaseButton.SetCost(boost.IsMaxLevel ? null : boost.LevelUpCost);
        if (boost.IsMaxLevel)
        {
            m_purchaseButton.SetText("MaxedLevel");
            return;
        }

        var icon = boost.BuffDefinition?.BuffType == BuffType.CurrencyProduction
            ? RichTextIconFormatter.FormatCurrencyIcon(CurrencyType.Soft)
            : RichTextIconFormatter.FormatFoodIcon(withOutline: false, m_purchaseButton.PrimaryText!.Colour);
        // Names the multiplier the player would have after buying, which is why it asks for Level
        // + 1.
        m_purchaseButton.SetText("PurchaseBoost", icon, UtilStringFormator.FormatNumber(MultiplierOf(boost, boost.Level + 1)));
    }

    private void UpdateButtonState()
    {
        if (m_limitedTimeEventBoost is not { } boost)
            return;
        var state = boost.IsMaxLevel ? ButtonState.Disabled : ButtonState.CTA;
        m_purchaseButton.SetButtonState(Wallet.CanMakePurchase(boost.LevelUpCost) ? state : ButtonState.Standard);
    }
}

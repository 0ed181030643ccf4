using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The row of a hired cat. Its one button teaches tricks, lifts limits or raises levels, whichever is due.</summary>
public sealed class IdleGeneratorUI : GeneratorRow
{
    private const double c_notificationThreshold = 50;
    private const string c_abilityGainedSFX = "rewards/unlock";
    private const string c_limitBreakSFX = "rewards/milestone";

    /// <summary>Between a cat's name and its stars.</summary>
    private const float c_starsDistance = 12;

    private GeneratorsScreen? m_generatorSceneScreen;
    private IdleBaseGenerator? m_generator;
    private ButtonCostState m_buttonCostState = ButtonCostState.Count;

    /// <summary>What the main button is for.</summary>
    private enum ButtonCostState
    {
        Upgrade,
        LevelCap,
        LevelUp,
        Count,
    }

    public IdleBaseGenerator? Generator => m_generator;

    public GameText LevelCapText { get; set; } = null!;

    public GameText BuffUnlockLevelText { get; set; } = null!;

    public Image BuffIconImage { get; set; } = null!;

    protected override BaseGenerator? Shown => m_generator;

    private bool ShouldShowLevelCappedUI => !m_generator!.IsHighestLevelCapIndex && m_generator.HasReachedLevelCap;

    /// <summary>Shows a cat; a new one comes in with a bounce.</summary>
    public void Initialize(IdleBaseGenerator generator, GeneratorsScreen generatorSceneScreen, bool isNew)
    {
        m_generatorSceneScreen = generatorSceneScreen;
        if (!ReferenceEquals(generator, m_generator))
        {
            StopAnimations();
            m_generator = generator;
        }
        RefreshUI();
        if (isNew)
            PlayAnimation(GeneratorRowClips.Purchased, stopExisting: true);
    }

    public override void RefreshUI()
    {
        Portrait.Show(m_generator!);
        NameText.Text = LocalizationUtil.GetNameLocalization(m_generator!.GetCatID);
        RefreshCostUI();
        RefreshDetails();
        RefreshBuffIcons();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        App.GameEventManager.OnGeneratorLevelCapPurchased += OnGeneratorLevelCapPurchased;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        App.GameEventManager.OnGeneratorLevelCapPurchased -= OnGeneratorLevelCapPurchased;
    }

    protected override void RefreshDetails()
    {
        var generator = m_generator!;
        LevelCapText.Text = RichTextIconFormatter.GetLevelCapString(generator.LevelCapIndex, LevelCapText);
        Kit.PutBehind(LevelCapText, NameText, c_starsDistance);
        MultiplierProgressionBar.FillAmount = (float)generator.GetOutputMultiplierProgression();

        var level = LocalizationUtil.GetLocalization("GeneratorLevel", UtilStringFormator.FormatNumber(generator.Level));
        var output = LocalizationUtil.GetLocalization(
            "GeneratorOutput", FormatFood(generator.OutPerSecond(excludeDurationBuffs: true), LevelText.Colour));
        LevelText.Text = $"<cs=soft>{level}</cs>\n{output}";
    }

    /// <summary>Offers the first purchase that is due: a trick, a higher level limit or levels.</summary>
    protected override void RefreshCostUI()
    {
        var previous = m_buttonCostState;
        if (m_generator!.HighEnoughLevelToGainNextBuff())
            m_buttonCostState = ButtonCostState.Upgrade;
        else
            m_buttonCostState = ShouldShowLevelCappedUI ? ButtonCostState.LevelCap : ButtonCostState.LevelUp;

        if (previous == ButtonCostState.LevelCap && m_buttonCostState != previous)
            MainButton.PrimaryText!.CharacterSpacing = 0;
        switch (m_buttonCostState)
        {
            case ButtonCostState.Upgrade:
                OfferTrick();
                break;
            case ButtonCostState.LevelCap:
                OfferLevelCap();
                break;
            default:
                OfferMoreLevels();
                break;
        }
    }

    protected override void OnMainButtonPressed()
    {
        switch (m_buttonCostState)
        {
            case ButtonCostState.Upgrade:
                OnPortraitPressed();
                break;
            case ButtonCostState.LevelCap when m_generator!.NextLevelCapCost() is not null:
                m_generatorSceneScreen!.OpenLimitBreakPopup(m_generator);
                break;
            case ButtonCostState.LevelCap:
                ClickerEngine.Instance!.PurchaseGeneratorLevelCap(m_generator);
                break;
            default:
                var levels = GeneratorOffer.LevelsWanted(m_generator!);
                if (levels > 0)
                    ClickerEngine.Instance!.LevelUpIdleGenerator(m_generator, levels);
                break;
        }
    }

    protected override void OnPortraitPressed() =>
        m_generatorSceneScreen!.OpenIdleDetailsPopup(m_generator!, newBuffIndex: -1);

    protected override void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (m_generator is null)
            return;
        var shown = m_buttonCostState == ButtonCostState.LevelCap
            ? m_generator.NextLevelCapCost()?.CurrencyType
            : CurrencyType.Soft;
        if (type == shown)
            RefreshCostUI();
    }

    protected override void OnGeneratorBuffPurchased(BaseGenerator generator)
    {
        if (ReferenceEquals(generator, m_generator))
        {
            PlayAnimation(GeneratorRowClips.PurchaseBuff, stopExisting: false);
            AudioManager.PlayOneShot(c_abilityGainedSFX);
        }
        base.OnGeneratorBuffPurchased(generator);
        if (m_generator is not null)
            RefreshBuffIcons();
    }

    private void OnGeneratorLevelCapPurchased(BaseGenerator generator)
    {
        if (m_generator is null)
            return;
        if (ReferenceEquals(generator, m_generator))
        {
            RefreshDetails();
            PlayAnimation(GeneratorRowClips.PurchaseLevelCap, stopExisting: true);
            AudioManager.PlayOneShot(c_limitBreakSFX);
        }
        RefreshCostUI();
    }

    private void OfferTrick()
    {
        var cost = m_generator!.NextBuffCost();
        SetDue(cost <= GeneratorOffer.Balance, ButtonState.Disabled);
        MainButton.SetText("PurchaseBuff");
        MainButton.SetSecondaryTextDirectly("");
        MainButton.SetCostCurrency(CurrencyType.Soft);
        MainButton.SetCost(cost, shouldUseClickerNumber: true);
    }

    private void OfferLevelCap()
    {
        var cost = m_generator!.NextLevelCapCost();
        SetDue(cost is null || ProfileManager.Instance!.Wallet.CanMakePurchase(cost), ButtonState.Standard);
        MainButton.SetTextDirectly(
            RichTextIconFormatter.GetLevelCapString(m_generator.LevelCapIndex + 1, MainButton.PrimaryText));
        MainButton.SetSecondaryText("LevelCapPurchase");
        MainButton.SetCost(cost);
    }

    private void OfferMoreLevels()
    {
        var levels = OfferLevels(m_generator!);
        Promise(m_generator!.GetMultiBuyGeneratorOutputPerSecondIncrease(levels, excludeDurationBuffs: true));
        ShowBadge(MainButton.ButtonState == ButtonState.Standard
            && WorldProgressionManager.Instance!.GetCurrentWorldProgression() <= c_notificationThreshold);
    }

    private void SetDue(bool canPay, ButtonState otherwise)
    {
        MainButton.SetButtonState(canPay ? ButtonState.CTA : otherwise);
        ShowBadge(canPay);
    }

    private void ShowBadge(bool isShown) =>
        MainButton.UINotificationHandler?.ToggleNotificationType(UINotificationType.Exlamation, isShown);

    private void RefreshBuffIcons()
    {
        var next = m_generator!.NextBuffDefinition();
        BuffIconImage.Object.Parent!.SetActive(next is not null);
        if (next is null)
            return;
        BuffIconImage.Sprite = VisualDatabasesManager.Instance!.GetIconByID(next.IconID);
        BuffUnlockLevelText.Text = LocalizationUtil.GetLocalization(
            "BuffUnlockLevelShort", UtilStringFormator.FormatNumber(m_generator.NextBuffLevelRequired));
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>One trick in the list of a cat's tricks.</summary>
public sealed class IdleGeneratorBuffUI : Component
{
    private static readonly Colour s_lockedIcon = Colour.Html("#C8A8B0");

    private IdleBaseGenerator? m_generator;
    private IdleGeneratorDetailsPopup? m_idleGeneratorDetailsPopup;

    public GameText DescriptionText { get; set; } = null!;

    public GameText DescriptionNextLevelText { get; set; } = null!;

    public Image Icon { get; set; } = null!;

    public GameText UnlockLevelText { get; set; } = null!;

    public GameText LevelText { get; set; } = null!;

    /// <summary>Lies under the row while the trick is the next or the newest.</summary>
    public SceneObject Highlight { get; set; } = null!;

    public UINotificationHandler NewNotificationHandler { get; set; } = null!;

    public UberButton Button { get; set; } = null!;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    /// <param name="level">The trick's level, or 0 while it isn't learnt.</param>
    /// <param name="isNew">It has just been learnt.</param>
    public void Populate(
        IdleGeneratorDetailsPopup popup, BuffDefinition definition, bool isOwned, double level, bool isNextBuff,
        bool isNew, bool allBuffsUnlocked, IdleBaseGenerator? generator)
    {
        (m_idleGeneratorDetailsPopup, m_generator) = (popup, generator);
        NewNotificationHandler.ToggleNotificationType(UINotificationType.New, isNew);
        Icon.Sprite = VisualDatabasesManager.Instance!.GetIconByID(definition.IconID);

        var canLearn = isNextBuff && generator?.HighEnoughLevelToGainNextBuff() == true;
        var isClear = isOwned || canLearn;
        Icon.Colour = isClear ? Colour.White : s_lockedIcon;
        DescriptionText.Colour = KitColours.Ink with { A = isClear ? 1 : 0.75f };
        DescriptionText.Text =
            BuffDescriptionPopulator.GetBuffDescription(definition, DescriptionText.Colour, Math.Max(1, level));
        Highlight.SetActive(isNew || canLearn);

        UnlockLevelText.Object.SetActive(!isClear);
        UnlockLevelText.Text = RichTextIconFormatter.FormatLockIcon() + LocalizationUtil.GetLocalization(
            "BuffUnlockLevel", UtilStringFormator.FormatNumber(definition.UnlockLevel));
        ShowLevel(definition, level, isNextBuff, allBuffsUnlocked);
        ShowButton(canLearn, allBuffsUnlocked);
    }

    protected override void OnEnable()
    {
        Button.OnButtonPressed += OnButtonPressed;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
    }

    protected override void OnDisable()
    {
        Button.OnButtonPressed -= OnButtonPressed;
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
    }

    private void ShowLevel(BuffDefinition definition, double level, bool isNextBuff, bool allBuffsUnlocked)
    {
        var showsNext = level > 0 && isNextBuff;
        DescriptionNextLevelText.Object.SetActive(showsNext);
        if (showsNext)
        {
            DescriptionNextLevelText.Text = LocalizationUtil.GetLocalization("NextBuffLevelDesc",
                BuffDescriptionPopulator.GetBuffDescription(definition, DescriptionNextLevelText.Colour, level + 1));
        }
        LevelText.Object.SetActive(level > 0 && allBuffsUnlocked);
        LevelText.Text = LocalizationUtil.GetLocalization("Level", UtilStringFormator.FormatNumber(level));
    }

    private void ShowButton(bool canLearn, bool allBuffsUnlocked)
    {
        Button.Object.SetActive(canLearn);
        if (!canLearn)
            return;
        RefreshButtonState();
        Button.SetText(allBuffsUnlocked ? "LevelUp" : "Unlock");
        Button.SetCostCurrency(CurrencyType.Soft);
        Button.SetCost(m_generator!.NextBuffCost(), shouldUseClickerNumber: true);
    }

    private void RefreshButtonState()
    {
        var canPay = Wallet.CanMakePurchase(CurrencyType.Soft, m_generator!.NextBuffCost());
        Button.SetButtonState(canPay ? ButtonState.CTA : ButtonState.Disabled);
    }

    /// <summary>Coins that arrive while the popup is open may make the trick affordable.</summary>
    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (type == CurrencyType.Soft && Button.Object.ActiveSelf)
            RefreshButtonState();
    }

    private void OnButtonPressed()
    {
        var index = m_generator!.NextBuffIndex;
        if (ClickerEngine.Instance!.PurchaseBuffIdleGenerator(m_generator))
            m_idleGeneratorDetailsPopup!.UpgradePurchased(index);
    }
}

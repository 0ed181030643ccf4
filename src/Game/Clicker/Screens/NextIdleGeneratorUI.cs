using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The row of the next cat to hire, of which only the outline is known.</summary>
public sealed class NextIdleGeneratorUI : ScrollGridObject
{
    private GeneratorDefinition? m_generatorDefinition;

    public UberButton PurchaseButton { get; set; } = null!;

    public CatPortrait Portrait { get; set; } = null!;

    public GameText NameText { get; set; } = null!;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public void Initialize(GeneratorDefinition definition)
    {
        m_generatorDefinition = definition;
        var styles = VisualDatabasesManager.Instance!.GetIdleCatStyles();
        Portrait.Cat.SetCatStyle(styles[Math.Clamp(definition.Index, 0, styles.Count - 1)]);
        Portrait.Ground = definition.Index;
        LocalizationUtil.GetLocalised(NameText).SetText(LocalizationUtil.GetNameLocalizationID(definition.ID));
        RefreshUI();
    }

    protected override void OnEnable()
    {
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        PurchaseButton.OnButtonPressed += OnPurchasePressed;
        LocalisationManager.OnLanguageChangedEvent += RefreshUI;
        App.GameEventManager.OnBuffAdded += OnBuffChanged;
        App.GameEventManager.OnBuffRemoved += OnBuffChanged;
        RefreshUI();
    }

    protected override void OnDisable()
    {
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        PurchaseButton.OnButtonPressed -= OnPurchasePressed;
        LocalisationManager.OnLanguageChangedEvent -= RefreshUI;
        App.GameEventManager.OnBuffAdded -= OnBuffChanged;
        App.GameEventManager.OnBuffRemoved -= OnBuffChanged;
    }

    private void RefreshUI()
    {
        if (m_generatorDefinition is not { } definition)
            return;
        RefreshState();
        PurchaseButton.SetText("Unlock");
        PurchaseButton.SetCostCurrency(CurrencyType.Soft);
        PurchaseButton.SetCost(definition.PurchaseCostBase, shouldUseClickerNumber: true);
        PromiseOutput(definition);
    }

    private void PromiseOutput(GeneratorDefinition definition) =>
        PurchaseButton.SetSecondaryText("PlusValue", RichTextIconFormatter.FormatFoodIcon(
            UtilStringFormator.FormatOutput(ClickerEngine.OutPerSecondOfNewcomer(definition)), false,
            PurchaseButton.SecondaryText!.Colour));

    private void RefreshState()
    {
        var canPay = m_generatorDefinition!.PurchaseCostBase <= GeneratorOffer.Balance;
        PurchaseButton.SetButtonState(canPay ? ButtonState.CTA : ButtonState.Disabled);
        PurchaseButton.UINotificationHandler?.ToggleNotificationType(UINotificationType.New, canPay);
    }

    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (type == CurrencyType.Soft && m_generatorDefinition is not null)
            RefreshState();
    }

    private void OnBuffChanged(Buff buff)
    {
        if (!buff.HasDuration && m_generatorDefinition is { } definition)
            PromiseOutput(definition);
    }

    private void OnPurchasePressed() => ClickerEngine.Instance!.PurchaseIdleGenerator(m_generatorDefinition!);
}

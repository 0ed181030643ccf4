using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>Shows what a higher level limit brings a cat, and sells it.</summary>
public sealed class LimitBreakPopup : NestedPopup
{
    private IdleBaseGenerator? m_generator;

    public UberButton LimitBreakButton { get; set; } = null!;

    public CatPortrait CatPortrait { get; set; } = null!;

    public GameText GeneratorLevelCapTextCurrent { get; set; } = null!;

    public GameText GeneratorLevelCapTextNext { get; set; } = null!;

    public GameText GeneratorLevelText { get; set; } = null!;

    public GameText OutputDescText { get; set; } = null!;

    public GameText OutputText { get; set; } = null!;

    public GameText OutputAfterText { get; set; } = null!;

    public void SetupScreen(IdleBaseGenerator generator)
    {
        m_generator = generator;
        CatPortrait.Show(generator);
        GeneratorLevelCapTextCurrent.Text =
            RichTextIconFormatter.GetLevelCapString(generator.LevelCapIndex, GeneratorLevelCapTextCurrent);
        GeneratorLevelCapTextNext.Text =
            RichTextIconFormatter.GetLevelCapString(generator.LevelCapIndex + 1, GeneratorLevelCapTextNext);
        ShowNextLimit(generator);

        var output = generator.OutPerSecond(excludeDurationBuffs: true);
        OutputDescText.Text = LocalizationUtil.GetLocalization(
            "LimitBreakOutDesc", RichTextIconFormatter.FormatFoodIcon(false, OutputDescText.Colour));
        ShowOutput(OutputText, output);
        ShowOutput(OutputAfterText, output / generator.GetLevelCapMultiplier() * generator.GetNextLevelCapMultiplier());

        var cost = generator.NextLevelCapCost();
        var canPay = ProfileManager.Instance!.Wallet.CanMakePurchase(cost);
        LimitBreakButton.SetButtonState(canPay ? ButtonState.CTA : ButtonState.Standard);
        LimitBreakButton.SetCost(cost);
        OpenScreen();
        CatPortrait.Live();
        CatPortrait.Play(CatClips.Cheer2);
    }

    public void OnButtonPressed()
    {
        if (ClickerEngine.Instance!.PurchaseGeneratorLevelCap(m_generator))
            CloseScreen();
        else if (m_generator?.NextLevelCapCost() is { } cost)
            TellWhatIsMissing(cost);
    }

    protected override void AddEvents() => LimitBreakButton.OnButtonPressed += OnButtonPressed;

    protected override void RemoveEvents() => LimitBreakButton.OnButtonPressed -= OnButtonPressed;

    private static void TellWhatIsMissing(CostDefinition cost)
    {
        var owned = ProfileManager.Instance!.Wallet.GetCurrency(cost.CurrencyType).Value;
        var text = UtilStringFormator.ValueDivider(
            UtilStringFormator.FormatClickerNumber(owned), UtilStringFormator.FormatClickerNumber(cost.CurrencyValue), true);
        Toasts.Refuse(text, $"currency_{cost.CurrencyType}");
    }

    private static void ShowOutput(GameText label, double output) => label.Text =
        RichTextIconFormatter.FormatFoodIcon(UtilStringFormator.FormatClickerNumber(output), false, label.Colour);

    private void ShowNextLimit(IdleBaseGenerator generator)
    {
        var text = LocalizationUtil.GetLocalised(GeneratorLevelText);
        // After the last limit there is none.
        if (generator.LevelCapIndex + 1 >= generator.Definition.LevelCaps.Count)
            text.SetText("LimitBreakNoLimit");
        else
            text.SetText("LimitBreakDesc", UtilStringFormator.FormatClickerNumber(generator.GetNextLevelCap));
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The row that leads to the coronation, and says what it would bring.</summary>
public sealed class PrestigeInfoUI : Component
{
    private GameText m_unlockLevelText = null!;

    public UberButton PrestigeButton { get; private set; } = null!;

    private static PrestigeManager Prestige => PrestigeManager.Instance!;

    public static PrestigeInfoUI Create(SceneObject list, float y)
    {
        var row = Kit.Area(list, GeneratorRows.X, y, GeneratorRows.Width, GeneratorRows.Height, "Coronation");
        row.SetActive(false);
        var body = Kit.Card(row, 0, 0, GeneratorRows.Width, GeneratorRows.Height, "card_gold");
        var info = row.Add<PrestigeInfoUI>();
        Kit.Icon(body, 82, 80, 128, "icon_prestige_medal");
        Kit.Line(body, 164, 62, 520, TextLook.Bold(38), "PrestigeName");
        Kit.Line(body, 164, 102, 520, TextLook.Reading(29), "PrestigeDesc");
        info.m_unlockLevelText = Kit.Label(
            body, 690, 50, 296, 70, TextLook.Bold(31), alignment: Alignment.MiddleRight);
        info.PrestigeButton = GeneratorRows.AddButton(body);
        info.PrestigeButton.SetText("PrestigeName");
        row.SetActive(true);
        return info;
    }

    public void RefreshPrestigeDetailsUI()
    {
        var canPrestige = Prestige.CanPrestige();
        PrestigeButton.Object.SetActive(canPrestige);
        m_unlockLevelText.Object.SetActive(!canPrestige);
        m_unlockLevelText.Text = RichTextIconFormatter.FormatLockIcon() + LocalizationUtil.GetLocalization(
            "UnlockLevel", UtilStringFormator.FormatNumber(PrestigeManager.PrestigeLevelRequirement));
        var amount = Prestige.GetNextPrestigeCurrencyAmount();
        PrestigeButton.SetButtonState(amount > 0 ? ButtonState.CTA : ButtonState.Standard);
        PrestigeButton.SetCostCurrency(CurrencyType.Prestige);
        PrestigeButton.SetCost(PrestigeConfirmationPopup.Stars(amount), showParent: true);
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnGeneratedLevelled += OnGeneratorLevelled;
        App.GameEventManager.OnTrophyGained += RefreshPrestigeDetailsUI;
        App.GameEventManager.OnPrestigeSequenceEnd += RefreshPrestigeDetailsUI;
        LocalisationManager.OnLanguageChangedEvent += RefreshPrestigeDetailsUI;
        PrestigeButton.OnButtonPressed += App.UIEventManager.PrestigeButtonPressed;
        RefreshPrestigeDetailsUI();
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnGeneratedLevelled -= OnGeneratorLevelled;
        App.GameEventManager.OnTrophyGained -= RefreshPrestigeDetailsUI;
        App.GameEventManager.OnPrestigeSequenceEnd -= RefreshPrestigeDetailsUI;
        LocalisationManager.OnLanguageChangedEvent -= RefreshPrestigeDetailsUI;
        PrestigeButton.OnButtonPressed -= App.UIEventManager.PrestigeButtonPressed;
    }

    private void OnGeneratorLevelled(BaseGenerator generator, double levels) => RefreshPrestigeDetailsUI();
}

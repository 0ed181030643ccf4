using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The row that sells the next golden power.</summary>
public sealed class PrestigeUnlockSkillUI : Component
{
    private GameText m_descriptionText = null!;

    public UberButton UnlockButton { get; private set; } = null!;

    private static PrestigeSkillsManager Skills => PrestigeManager.Instance!.PrestigeSkillsManager;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public static PrestigeUnlockSkillUI Create(SceneObject list)
    {
        var body = Kit.Card(list, 0, 0, GeneratorRows.Width, GeneratorRows.Height, "card_gold");
        body.SetActive(false);
        var row = body.Add<PrestigeUnlockSkillUI>();
        Kit.Icon(body, 84, 80, 136, "icon_prestige_medal");
        Kit.Line(body, 172, 58, 510, TextLook.Bold(36), "UnlockPrestigeSkillHeader");
        row.m_descriptionText = Kit.Label(body, 172, 72, 510, 76, TextLook.Reading(29), alignment: Alignment.UpperLeft);
        row.UnlockButton = GeneratorRows.AddButton(body);
        row.UnlockButton.Object.Name = "Unlock";
        row.UnlockButton.SetText("Unlock");
        body.SetActive(true);
        return row;
    }

    public void Initialize()
    {
        UnlockButton.SetCostCurrency(CurrencyType.Prestige);
        Refresh();
    }

    protected override void OnEnable()
    {
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        App.GameEventManager.OnPrestigeSkillUnlocked += OnPrestigeSkillUnlocked;
        UnlockButton.OnButtonPressed += UnlockButtonPressed;
        RefreshButton(Wallet.GetCurrency(CurrencyType.Prestige).Value);
    }

    protected override void OnDisable()
    {
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        App.GameEventManager.OnPrestigeSkillUnlocked -= OnPrestigeSkillUnlocked;
        UnlockButton.OnButtonPressed -= UnlockButtonPressed;
    }

    private static void UnlockButtonPressed() => Skills.UnlockSkill(Skills.GetNextSkill());

    private void Refresh()
    {
        var next = Skills.GetNextSkill();
        LocalizationUtil.SetText(
            m_descriptionText, next is null ? "UnlockedAllPrestigeSkillsDesc" : "UnlockPrestigeSkillDesc");
        if (next is not null)
            UnlockButton.SetCost(next.GetUnlockCost(), shouldUseClickerNumber: true);
        RefreshButton(Wallet.GetCurrency(CurrencyType.Prestige).Value);
        Object.SetActive(next is not null);
    }

    private void RefreshButton(double balance)
    {
        var next = Skills.GetNextSkill();
        UnlockButton.Object.SetActive(next is not null);
        if (next is not null)
            UnlockButton.SetButtonState(balance >= next.GetUnlockCost() ? ButtonState.CTA : ButtonState.Disabled);
    }

    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (type == CurrencyType.Prestige)
            RefreshButton(owned);
    }

    private void OnPrestigeSkillUnlocked(PrestigeSkill skill)
    {
        AudioManager.PlayOneShot("rewards/unlock");
        Refresh();
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Tells on the tab of the powers that one of them can be unlocked.</summary>
public sealed class PowersNews : Component
{
    public UINotificationHandler Badges { get; set; } = null!;

    protected override void OnEnable()
    {
        ProfileManager.Instance!.Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        Refresh(GeneratorOffer.Balance);
    }

    protected override void OnDisable() => ProfileManager.Instance!.Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;

    /// <summary>Levels and powers cost coins, so that whatever changes the answer changes the balance.</summary>
    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        if (type == CurrencyType.Soft)
            Refresh(owned);
    }

    private void Refresh(double balance)
    {
        var hasNews = false;
        foreach (var skill in ClickerEngine.Instance!.SkillsManager.Skills)
            hasNews |= SkillsManager.IsWaitingToBeUnlocked(skill) && skill.GetUnlockCost() <= balance;
        Badges.ToggleNotificationType(UINotificationType.New, hasNews);
    }
}

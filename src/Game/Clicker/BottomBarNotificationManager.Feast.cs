using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

// The badges of the tab with the player's cats.
public sealed partial class BottomBarNotificationManager
{
    /// <summary>With more trophies than this there are always affordable levels, so they get no badge.</summary>
    private const double c_clickerThreshold = 10;

    private const double c_idleThreshold = 50;

    /// <summary>A badge needs more affordable levels than this.</summary>
    private const double c_levelUpAmountThreshold = 2;

    private double SoftBalance => m_wallet!.GetCurrency(CurrencyType.Soft).Value;

    private void RefreshClickerNotifications(double balance)
    {
        if (ClickerEngine.Instance is not { } engine || ClickerNotification is not { } badges)
            return;
        var trophies = WorldProgressionManager.Instance?.CurrentProgressionData.WorldProgression ?? 0;
        var isAffordable = trophies <= c_clickerThreshold && IsWorthABadge(engine.BaseClickerGenerator);
        if (trophies <= c_idleThreshold)
            isAffordable |= engine.BaseIdleGenerators.Exists(IsWorthABadge);
        isAffordable |= engine.BaseIdleGenerators.Exists(generator => generator.CanBuyNextBuff(balance));
        var next = engine.GetNextLockedIdleGenerator(false);
        badges.ToggleNotificationType(UINotificationType.Exlamation, isAffordable);
        badges.ToggleNotificationType(UINotificationType.New, next is not null && next.PurchaseCostBase <= balance);

        bool IsWorthABadge(BaseGenerator generator)
        {
            var levels = generator.GetMultiBuyMax(balance, useLevelCap: true);
            // The very first level always gets a badge.
            if (trophies == 0 && generator.Level <= 1 && levels > 0)
                return true;
            return levels > c_levelUpAmountThreshold && levels >= engine.MultiBuy.GetMultiBuyValue();
        }
    }

    private void OnMultiBuyChanged(double value) => RefreshClickerNotifications(SoftBalance);
}

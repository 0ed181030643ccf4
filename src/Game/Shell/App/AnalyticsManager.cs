/*
 * Accepts reports of item trades, currency gains and fan buff levels and does nothing with them,
 * so calling these methods has no effect.
 */
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>Learns what players do with the game.</summary>
public sealed class AnalyticsManager
{
    public void OnItemPurchased(PlayerItem item, string source)
    {
    }

    public void OnItemSold(PlayerItem item, string sink)
    {
    }

    public void OnCurrencySource(CurrencyType currencyType, double amount, double balance, string source)
    {
    }

    public void OnFanBuffProgress(string buffID, double level)
    {
    }
}

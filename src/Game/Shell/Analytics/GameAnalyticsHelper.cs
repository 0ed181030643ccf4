using System.Globalization;
using CrumbClub.Game.Clicker;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Adds the levels and clothes of the player's cats to analytics events.</summary>
public static class GameAnalyticsHelper
{
    /// <summary>The hired cats' levels in their order, such as "25_10_1".</summary>
    public static void AttachFanLevels(AnalyticEvent analyticEvent)
    {
        if (ClickerEngine.Instance is { BaseIdleGenerators: { Count: > 0 } friends })
        {
            analyticEvent.AddString("fanLevel", string.Join(
                '_', friends.Select(static friend => friend.Level.ToString(CultureInfo.InvariantCulture))));
        }
    }

    /// <summary>What the player's cat wears.</summary>
    public static void AttachOutfit(AnalyticEvent analyticEvent)
    {
        if (ClickerEngine.Instance?.BaseClickerGenerator.EquippedItems is { Count: > 0 } worn)
            analyticEvent.AddString("outfit", string.Join('_', worn.Select(static item => item.ItemDefinition.AnalyticsId)));
    }
}

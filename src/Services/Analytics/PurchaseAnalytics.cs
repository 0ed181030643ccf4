/*
 * Reads the purchase totals from storage anew for each event instead of keeping them, so a total
 * stored meanwhile shows in the next event.
 */
using static CrumbClub.Services.ParameterIDs;

namespace CrumbClub.Services;

/// <summary>Adds how much the player has bought.</summary>
public sealed class PurchaseAnalytics(IAnalyticsStorage storage) : ICommonSegmentationProvider
{
    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        e.AddInt(OverallIDs.OV_PURCHASE_COUNT, storage.GetInt(OverallIDs.OV_PURCHASE_COUNT, 0))
            .AddFloat(OverallIDs.OV_PURCHASE_AMOUNT, storage.GetFloat(OverallIDs.OV_PURCHASE_AMOUNT, 0));
        // AddString logs an error for an empty text, so a player without a stored currency is
        // passed over beforehand.
        if (storage.GetString(OverallIDs.OV_PURCHASE_CURRENCY, null) is { Length: > 0 } currency)
            e.AddString(OverallIDs.OV_PURCHASE_CURRENCY, currency);
    }
}

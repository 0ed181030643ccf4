using static CrumbClub.Services.ParameterIDs;

namespace CrumbClub.Services;

/// <summary>Adds how much the player has bought.</summary>
public sealed class PurchaseAnalytics(IAnalyticsStorage storage) : ICommonSegmentationProvider
{
    private const string c_count = OverallIDs.OV_PURCHASE_COUNT;
    private const string c_amount = OverallIDs.OV_PURCHASE_AMOUNT;
    private const string c_currency = OverallIDs.OV_PURCHASE_CURRENCY;

    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        e.AddInt(c_count, storage.GetInt(c_count, 0)).AddFloat(c_amount, storage.GetFloat(c_amount, 0));
        if (storage.GetString(c_currency, null) is { Length: > 0 } currency)
            e.AddString(c_currency, currency);
    }
}

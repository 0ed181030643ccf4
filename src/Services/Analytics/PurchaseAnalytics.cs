namespace CrumbClub.Services;

/// <summary>Adds how much the player has bought.</summary>
public sealed class PurchaseAnalytics(IAnalyticsStorage storage) : ICommonSegmentationProvider
{
    private const string c_count = "ov:PurchaseCount";
    private const string c_amount = "ov:PurchaseAmount";
    private const string c_currency = "ov:PurchaseCurrency";

    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        e.AddInt(c_count, storage.GetInt(c_count, 0)).AddFloat(c_amount, storage.GetFloat(c_amount, 0));
        if (storage.GetString(c_currency, null) is { Length: > 0 } currency)
            e.AddString(c_currency, currency);
    }
}

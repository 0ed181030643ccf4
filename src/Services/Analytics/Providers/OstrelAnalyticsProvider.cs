/*
 * Has an empty body for each call that Analytics makes to a provider, so it can be registered like
 * any other while events, purchases, user ids and session changes have no effect.
 */
namespace CrumbClub.Services;

/// <summary>A provider that discards all events.</summary>
public sealed class OstrelAnalyticsProvider : AnalyticsProvider
{
    public override void ResumeSession()
    {
    }

    public override void PauseSession()
    {
    }

    public override void Send(AnalyticEvent analyticEvent)
    {
    }

    public override void MonetisationEvent(
        string type, float price, string currencyCode, string formattedPrice, int quantity, Dictionary<string, object?> transactionData)
    {
    }

    public override void SetUserID(string id)
    {
    }
}

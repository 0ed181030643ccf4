namespace CrumbClub.Services;

/// <summary>Delivers analytics events to one destination.</summary>
public abstract class AnalyticsProvider
{
    public abstract void ResumeSession();

    public abstract void PauseSession();

    public abstract void Send(AnalyticEvent analyticEvent);

    /// <summary>A purchase is complete; the data are the store's own.</summary>
    public abstract void MonetisationEvent(
        string type, float price, string currencyCode, string formattedPrice, int quantity, Dictionary<string, object?> transactionData);

    public abstract void SetUserID(string id);
}

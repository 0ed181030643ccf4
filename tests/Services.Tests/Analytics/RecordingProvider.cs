/*
 * Keeps the events passed to Send in a list, in their order of arrival, for tests to inspect; the
 * other notices of a provider have no effect.
 */
namespace CrumbClub.Services.Tests;

public sealed class RecordingProvider : AnalyticsProvider
{
    public List<AnalyticEvent> Events { get; } = [];

    public override void ResumeSession()
    {
    }

    public override void PauseSession()
    {
    }

    public override void Send(AnalyticEvent analyticEvent) => Events.Add(analyticEvent);

    public override void MonetisationEvent(
        string type, float price, string currencyCode, string formattedPrice, int quantity, Dictionary<string, object?> transactionData)
    {
    }

    public override void SetUserID(string id)
    {
    }
}

/*
 * Translates analytics events for an ICloudAnalytics, which takes numbers and texts in separate
 * dictionaries. Send sorts the attributes by their runtime type, and AddEventString cuts texts of
 * more than 255 characters into numbered parts. Purchases go through MonetisationEvent instead,
 * under one event name with their own keys.
 */
using System.Globalization;

namespace CrumbClub.Services;

/// <summary>Splits the attributes of events into numbers and texts of limited length.</summary>
public sealed class CloudAnalyticsProvider(ICloudAnalytics manager) : AnalyticsProvider
{
    private const int c_longestText = 255;

    public override void ResumeSession() => manager.ResumeSession();

    public override void PauseSession() => manager.PauseSession();

    public override void Send(AnalyticEvent analyticEvent)
    {
        var metrics = new Dictionary<string, double>();
        var attributes = new Dictionary<string, string>();
        foreach (var (name, value) in analyticEvent.Attributes)
        {
            // The type decides, not the content: the text "5" stays a text, and bool, byte and
            // decimal values become texts. Long and ulong values beyond 2^53 can be rounded, since
            // a double can't hold them all exactly.
            if (value is short or ushort or int or uint or long or ulong or float or double)
                metrics[name] = value.ToDouble(CultureInfo.InvariantCulture);
            else
                AddEventString(attributes, name, value?.ToString(CultureInfo.InvariantCulture));
        }

        manager.RecordEvent(analyticEvent.Name, metrics, attributes);
    }

    public override void MonetisationEvent(
        string type, float price, string currencyCode, string formattedPrice, int quantity, Dictionary<string, object?> transactionData)
    {
        // A missing key and a null value both give null here, and in both cases the purchase isn't
        // recorded.
        if (transactionData.GetValueOrDefault("TransactionId") is not { } transaction)
            return;
        var metrics = new Dictionary<string, double> { ["Price"] = price, ["Quantity"] = quantity };
        var attributes = new Dictionary<string, string>
        {
            ["ProductId"] = type,
            ["FormattedPrice"] = formattedPrice,
            ["Currency"] = currencyCode,
            ["TransactionId"] = transaction as string ?? "",
        };
        manager.RecordEvent("Monetisation", metrics, attributes);
    }

    public override void SetUserID(string id) => throw new NotSupportedException("These events carry their player themselves.");

    /// <summary>Splits a long text into several attributes, numbered from 0.</summary>
    private static void AddEventString(Dictionary<string, string> attributes, string name, string? value)
    {
        if (name.Length == 0)
            return;
        // A null or empty text becomes one space, so the attribute still appears in the record.
        if (string.IsNullOrEmpty(value))
            value = " ";
        if (value.Length <= c_longestText)
        {
            attributes[name] = value;
            return;
        }

        // A text of 600 characters named Details becomes Details0 and Details1 with 255 characters
        // each and Details2 with 90; the bare name isn't used then.
        for (var part = 0; part * c_longestText < value.Length; part++)
        {
            var start = part * c_longestText;
            // Substring throws when asked for more than is left, so the last part is limited to
            // the rest.
            attributes[$"{name}{part}"] = value.Substring(start, Math.Min(c_longestText, value.Length - start));
        }
    }
}

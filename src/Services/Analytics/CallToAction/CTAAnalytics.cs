/*
 * Turns one answer to an offer into an event that carries the offer's counts. It raises the count
 * in the CTAHistory that Analytics keeps under the offer's name, copies the totals into the event
 * and lets the history store them. The answer is therefore counted by building the event, whether
 * or not the caller sends it.
 */
using static CrumbClub.Services.ParameterIDs;

namespace CrumbClub.Services;

/// <summary>Notes how players answer offers: each showing, press, acceptance and refusal.</summary>
public static class CTAAnalytics
{
    /// <summary>Counts the answer and builds its event, which the caller sends.</summary>
    public static AnalyticEvent GenerateCTAEvent(
        string name, CTACategory category, string subcategory, CountType countType, FlowPlacement flowPlacement,
        string recentScreen, string recentGameMode)
    {
        var offer = Analytics.Event(EventIDs.CTA_EVENT, addCommonSegmentationParams: true);
        // Without Analytics there is no history or session to read, so the event goes back without
        // attributes.
        if (!Analytics.Exists)
            return offer;

        var history = Analytics.Instance.HistoryOf(name);
        // Counting comes before the attributes are filled in, so the event includes its own
        // answer: the first impression is sent with a count of 1. Clicks and skips change no
        // count.
        if (countType == CountType.Conversion)
            history.IncrementConversions();
        else if (countType == CountType.Impression)
            history.IncrementViews();
        offer.Add(IMPRESSION_NAME, name)
            .Add(COUNT_TYPE, countType.ToString())
            .Add(CTA_CATEGORY, category.ToString())
            .Add(CTA_SUBCATEGORY, subcategory)
            .AddInt(IMPRESSIONS_THIS_SESSION, history.NumberOfImpressionsThisSession)
            .Add(FLOW_PLACEMENT, flowPlacement.ToString())
            .Add(SECONDS_INTO_SESSION, Analytics.Instance.Session.SecondsThisSession)
            .Add(RECENT_SCREEN, recentScreen)
            .Add(RECENT_GAME_MODE, recentGameMode)
            .AddInt(OverallIDs.OV_IMPRESSION_COUNT, history.ImpressionCount)
            .AddInt(OverallIDs.OV_CONVERSION_COUNT, history.ConversionCount);
        history.UpdateStorage();
        return offer;
    }
}

namespace CrumbClub.Services;

/// <summary>Notes how players answer offers: each showing, press, acceptance and refusal.</summary>
public static class CTAAnalytics
{
    /// <summary>Notes an answer to an offer made during play.</summary>
    public static void Send(string name, string subcategory, CountType countType, CTACategory category = CTACategory.IVI)
    {
        if (!Analytics.Exists)
            return;
        var (screen, mode) = Analytics.Instance.Whereabouts();
        GenerateCTAEvent(name, category, subcategory, countType, FlowPlacement.InGame, screen, mode).Send();
    }

    /// <summary>Counts the answer and builds its event, which the caller sends.</summary>
    public static AnalyticEvent GenerateCTAEvent(
        string name, CTACategory category, string subcategory, CountType countType, FlowPlacement flowPlacement,
        string recentScreen, string recentGameMode)
    {
        var offer = Analytics.Event("CTA_Event", addCommonSegmentationParams: true);
        if (!Analytics.Exists)
            return offer;

        var history = Analytics.Instance.HistoryOf(name);
        if (countType == CountType.Conversion)
            history.IncrementConversions();
        else if (countType == CountType.Impression)
            history.IncrementViews();
        offer.Add("ImpressionName", name)
            .Add("CountType", countType.ToString())
            .Add("CTA_Category", category.ToString())
            .Add("CTA_SubCategory", subcategory)
            .AddInt("ImpressionsThisSession", history.NumberOfImpressionsThisSession)
            .Add("FlowPlacement", flowPlacement.ToString())
            .Add("SecondsIntoSession", Analytics.Instance.Session.SecondsThisSession)
            .Add("RecentScreen", recentScreen)
            .Add("RecentGameMode", recentGameMode)
            .AddInt("ov:ImpressionCount", history.ImpressionCount)
            .AddInt("ov:ConversionCount", history.ConversionCount);
        history.UpdateStorage();
        return offer;
    }
}

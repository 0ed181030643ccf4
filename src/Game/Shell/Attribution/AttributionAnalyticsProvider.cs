/*
 * Filters analytics events down to a few milestones and passes those on, under other names, to
 * AttributionManager. Send is the only override that acts; it asks MilestoneOf for a name, and an
 * event without one is dropped. MilestoneOf judges by the event's name and attributes, partly
 * against the levels at which features unlock.
 */
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Tells the attribution service of a few milestones, by names of their own.</summary>
public sealed class AttributionAnalyticsProvider : AnalyticsProvider
{
    /// <summary>
    /// Progress is a double and gets compared with a whole level: an unlock at 3.005 counts as
    /// level 3, one at 3.02 does not.
    /// </summary>
    private const double c_tolerance = 0.01;

    /// <summary>
    /// Order matters: the search stops at the first match, so of two features that unlock at the
    /// same level only the earlier entry is reported.
    /// </summary>
    private static readonly (FeatureID Feature, string Name)[] s_milestones =
    [
        (FeatureID.BottomStore, "prog_1_gatchaUnlock"),
        (FeatureID.FirstTimeOffer, "prog_2_firstTimeOffer"),
        (FeatureID.DailyEvents, "prog_3_dailyMissions"),
        (FeatureID.DailyDonuts, "prog_4_dailyDonuts"),
        (FeatureID.SpecialEvents, "prog_5_specialEvents"),
    ];

    /// <summary>The number of the step that ends the first lessons; below 1 as long as nobody knows it.</summary>
    public Func<int> FinalNufStepNumber { get; init; } = static () => -1;

    public override void ResumeSession()
    {
    }

    public override void PauseSession()
    {
    }

    public override void Send(AnalyticEvent analyticEvent)
    {
        if (MilestoneOf(analyticEvent) is not { } name)
            return;
        // Common parameters are left out here because AttributionManager.Send attaches the
        // player's origin itself.
        var milestone = Analytics.Event(name, addCommonSegmentationParams: false);
        if (name == "first_time_offer")
            milestone.AddString("offer", TextOf(analyticEvent, "IAP_Name"));
        AttributionManager.Instance.Send(milestone);
    }

    public override void MonetisationEvent(
        string type, float price, string currencyCode, string formattedPrice, int quantity, Dictionary<string, object?> transactionData)
    {
    }

    public override void SetUserID(string id)
    {
    }

    private static string TextOf(AnalyticEvent e, string name) => e.Attributes.GetValueOrDefault(name) as string ?? "";

    /// <summary>
    /// Only a boxed int passes; a missing value, or a number of another type, reads as -1.
    /// </summary>
    private static int NumberOf(AnalyticEvent e, string name) => e.Attributes.GetValueOrDefault(name) as int? ?? -1;

    private static bool OpensAt(FeatureID feature, int trophies) =>
        App.DefinitionManager.GetTutorialFeatureUnlockDatabase().GetTutorialFeatureUnlockByID(feature) is { } unlock
        && Math.Abs(unlock.WorldProgression - trophies) < c_tolerance;

    /// <summary>
    /// The last step of the lessons must be above 0, or the default of -1 would equal the -1 read
    /// from a missing Progression. For a level start that unlocks nothing listed, Array.Find
    /// returns a default tuple whose Name is null, so the event is dropped.
    /// </summary>
    private string? MilestoneOf(AnalyticEvent e) => e.Name switch
    {
        "Session Start" when !Analytics.Instance.Session.HasColdBooted => "app_opening",
        "CTA_Event" when TextOf(e, "CTA_Category") == nameof(CTACategory.IVI)
            && TextOf(e, "CountType") == nameof(CountType.Conversion) => "ivicompleted",
        "funnel.nuf" when OpensAt(FeatureID.BottomStore, NumberOf(e, "ov:LevelEnds"))
            && FinalNufStepNumber() is > 0 and var last && NumberOf(e, "Progression") == last => "nufcompleted",
        "Level Start" when NumberOf(e, "Mode") == (int)ModeType.MainMode =>
            Array.Find(s_milestones, milestone => OpensAt(milestone.Feature, NumberOf(e, "levelIndex"))).Name,
        "Real Purchase Success" when TextOf(e, "IAP_Name").Contains("firsttimeoffer", StringComparison.Ordinal) =>
            "first_time_offer",
        _ => null,
    };
}

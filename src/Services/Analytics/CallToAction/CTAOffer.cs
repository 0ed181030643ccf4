namespace CrumbClub.Services;

/// <summary>An offer in the menus, with the names that analytics use for it and for its screen.</summary>
public sealed record CTAOffer(string Name, string Subcategory, string RecentScreen, CTACategory Category = CTACategory.IVI)
{
    /// <summary>Notes how the player answers.</summary>
    public void Send(CountType countType)
    {
        if (Analytics.Exists)
            CTAAnalytics.GenerateCTAEvent(Name, Category, Subcategory, countType, FlowPlacement.Menus, RecentScreen, "n/a").Send();
    }
}

namespace CrumbClub.Services;

/// <summary>An offer of the menus, by the names that the notes have for it and for its place.</summary>
public sealed record CTAOffer(string Name, string Subcategory, string RecentScreen, CTACategory Category = CTACategory.IVI)
{
    /// <summary>Notes how the player answers.</summary>
    public void Send(CountType countType)
    {
        if (Analytics.Exists)
            CTAAnalytics.GenerateCTAEvent(Name, Category, Subcategory, countType, FlowPlacement.Menus, RecentScreen, "n/a").Send();
    }
}

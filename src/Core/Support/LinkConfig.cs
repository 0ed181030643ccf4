namespace CrumbClub.Core;

/// <summary>Where the game's links lead. A link without an address is empty, and its button isn't shown.</summary>
public sealed class LinkConfig
{
    public string ServiceAddress { get; init; } = "";

    public string ShortLinkAddress { get; init; } = "";

    /// <summary>The maker's own pages.</summary>
    public string SiteAddress { get; init; } = "";

    public string SupportAddress { get; init; } = "";
}

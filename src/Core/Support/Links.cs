namespace CrumbClub.Core;

/// <summary>The web pages that the game opens. A link is empty when its address is not configured.</summary>
public static class Links
{
    private static readonly Dictionary<string, string> s_cachedSupportDictionary = [];
    private static readonly List<ISupportInfoProvider> s_supportInfoProviders = [new DefaultSupportInfoProvider()];

    private static LinkConfig Config => ConfigManager.Instance.GetConfig<LinkConfig>() ?? new LinkConfig();

    private static string Game => Parameters.AppShortName.ToLowerInvariant();

    /// <summary>Adds a provider whose entries go into the support link.</summary>
    public static void RegisterSupportInfoProvider(ISupportInfoProvider provider)
    {
        lock (s_supportInfoProviders)
            s_supportInfoProviders.Add(provider);
    }

    public static void UnregisterSupportInfoProvider(ISupportInfoProvider provider)
    {
        lock (s_supportInfoProviders)
            s_supportInfoProviders.Remove(provider);
    }

    public static string MoreGames() =>
        From(Config.ServiceAddress, StringUtils.Format("/services/xpromo/moregames/{0}?games={1}", "play", Game));

    public static string RateGame() => From(Config.ServiceAddress, StringUtils.Format("/services/links/play/{0}", Game));

    public static string ManageSubscriptions() =>
        From(Config.ShortLinkAddress, StringUtils.Format("/{0}/manageplaysub", Game));

    public static string PrivacyPolicy() => From(Config.SiteAddress, "/privacy-policy/");

    public static string TermsOfUse() => From(Config.SiteAddress, "/terms-of-use/");

    /// <summary>The support site's address, with the entries of all registered providers in its query.</summary>
    public static string CustomerSupport()
    {
        s_cachedSupportDictionary.Clear();
        foreach (var provider in s_supportInfoProviders)
            provider.AppendSupportArgs(s_cachedSupportDictionary);
        using var pairs = new ListPoolScope<string>();
        foreach (var (key, value) in s_cachedSupportDictionary)
            pairs.List.Add(StringUtils.Format("{0}={1}", key, Uri.EscapeDataString(value)));
        return From(Config.SupportAddress, "?" + string.Join('&', pairs.List));
    }

    private static string From(string address, string path) => address.Length == 0 ? "" : address + path;
}

using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>Address of the service for pages about other games. The game ships without this configuration and so never asks.</summary>
public sealed class CrossPromoConfig
{
    private string m_currentLanguage = "";

    /// <summary>The service's address, up to the name of the game.</summary>
    public string UrlBase { get; init; } = "";

    public string UrlOptions { get; init; } =
        "&sessions={0}&last_id={1}&platform={2}&hardware={3}&version={4}&resolution={5}x{6}&seconds_since_last={7}"
        + "&os_version={8}&locale={9}&xpromo_version=2&language={10}";

    public bool BackButtonCloses { get; init; } = true;

    /// <summary>Has later requests ask for pages in this language instead of the computer's.</summary>
    public void SetLanguage(string language) => m_currentLanguage = language.ToLowerInvariant();

    public string GetUrl(CrossPromo promo)
    {
        if (m_currentLanguage.Length == 0)
            SetLanguage(Parameters.Language);
        var address = StringUtils.Format(
            UrlBase + Parameters.AppShortName + UrlOptions,
            Parameters.SessionCount, promo.PreviousPromo, Escaped(Parameters.OS), Escaped(Parameters.DeviceName),
            Escaped(Parameters.AppVersion), ScreenUtils.NativeWidth, ScreenUtils.NativeHeight, promo.DiffTime,
            Escaped(Parameters.OsVersion), Parameters.Locale, m_currentLanguage);
        Log.Info(LogID.CROSS_PROMO, "CrossPromo: url={0}", address);
        return address;
    }

    private static string Escaped(string value) => Uri.EscapeDataString(value);
}

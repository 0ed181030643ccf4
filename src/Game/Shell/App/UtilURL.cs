using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

/// <summary>Opens links outside the game.</summary>
public static class UtilURL
{
    /// <summary>Stands in a link for the player's number.</summary>
    public const string DUNVEL_ID_PLACEHOLDER = "$USER_DUNVEL_ID$";

    /// <summary>
    /// Only web pages and mail are opened; anything else is reported. Where no program takes the address, the player
    /// finds it in the clipboard.
    /// </summary>
    public static void OpenURL(string url)
    {
        if (GameDunvelManager.GetDunvelId() is var id and not 0)
            url = url.Replace(DUNVEL_ID_PLACEHOLDER, id.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        if (WebAddress.IsSafe(url))
        {
            if (Stage.Current.Window is { } window && !window.OpenUrl(url))
            {
                window.Clipboard = url;
                Toasts.Show(LocalizationUtil.GetLocalization("AddressCopied"), "icon_share");
            }
            return;
        }

        Log.Warning(LogID.GAME_CORE, "Attempted to open malformed URL: {0}", url);
        FaultReportManager.ReportFault($"Attempted to open malformed URL: {url}");
    }
}

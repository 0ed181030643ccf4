using CrumbClub.Core;
using CrumbClub.Online;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

// The page about other games, for builds with a CrossPromoConfig.
public sealed partial class App
{
    private void ShowOtherGames()
    {
        if (ConfigManager.Instance.GetConfig<CrossPromoConfig>() is null)
            return;
        CrossPromo.Fetch ??= Download;
        m_loadedManagers.Add(ManagerList.Create(nameof(CrossPromo), static root => root.Add<CrossPromo>(), Object));
    }

    private static async Task<byte[]?> Download(Uri address)
    {
        using var invoker = new HttpMessageInvoker(WWWDownloader.Transport, disposeHandler: false);
        var request = new PlatformWebRequest(invoker, TimeProvider.System, "GET", address.OriginalString);
        await request.SendAsync();
        if (request.Error is { } error)
            Log.Error(LogID.GAME_CORE, "Other games can't be shown: {0}", error);
        return request.IsHttpError ? null : request.DownloadedBytes;
    }
}

using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>
/// Shows pages in the system's browser. The page counts as closed when the player comes back to the game, or when
/// the browser never came to the front.
/// </summary>
internal sealed class WebView_Browser(WebView webView) : IWebViewPlatform
{
    private const double c_secondsToOpen = 5;

    private readonly Watcher m_watcher = new SceneObject("WebViewListener").Add<Watcher>();
    private Uri? m_url;

    public void Load(Uri url)
    {
        m_url = WebAddress.IsSafe(url.OriginalString) ? url : null;
        // Posted, so that callers can subscribe first, as if the page took time to load.
        m_watcher.Stage.Post(() =>
        {
            if (m_watcher != null)
                webView.OnWebViewLoaded(m_url is not null);
        });
    }

    public void Show()
    {
        m_watcher.StopSequences();
        m_watcher.StartSequence(ShowUntilBack());
    }

    public void Hide() => m_watcher.StopSequences();

    public void ScrollEnabled(bool enabled)
    {
    }

    public void Dispose() => m_watcher.Object.Destroy();

    private IEnumerator ShowUntilBack()
    {
        var window = m_watcher.Stage.Window;
        if (m_url is not null && window is not null && window.OpenUrl(m_url.OriginalString))
        {
            var latest = m_watcher.Stage.Time.RealNow + c_secondsToOpen;
            yield return Wait.Until(() => !window.HasFocus || m_watcher.Stage.Time.RealNow >= latest);
            yield return Wait.Until(() => window.HasFocus);
        }
        else
        {
            yield return null;
        }
        webView.OnWebViewClosed();
    }

    private sealed class Watcher : Component;
}

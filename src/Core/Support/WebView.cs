using System.Numerics;

namespace CrumbClub.Core;

/// <summary>A web page over the game. It tells when the page is there and when the player is back.</summary>
public sealed class WebView : IDisposable
{
    internal static readonly int WebViewCategory = ConsoleLog.CreateCategory("WebView");

    private static readonly Vector2 s_landscapeHitbox = new(0.25f, 0.5f);
    private static readonly Vector2 s_portraitHitbox = new(1f, 1f / 3f);

    private readonly IWebViewPlatform m_webview;

    /// <summary>The file name of the close button's image is ignored: platforms draw their own.</summary>
    public WebView(
        string closeButtonFilename, string closeText = "", bool useOverlayHitbox = false,
        Vector2? landscapeHitboxScreenProportion = null, Vector2? portraitHitboxScreenProportion = null)
    {
        _ = closeButtonFilename;
        var hitbox = ScreenUtils.NativeWidth > ScreenUtils.NativeHeight
            ? landscapeHitboxScreenProportion ?? s_landscapeHitbox
            : portraitHitboxScreenProportion ?? s_portraitHitbox;
        m_webview = CreatePlatform(this, new WebViewSettings(closeText, useOverlayHitbox, hitbox));
    }

    /// <summary>True when a page was loaded, false when it could not be.</summary>
    public event Action<bool>? WebViewLoaded;

    public event Action? WebViewClosed;

    /// <summary>Creates the platform part of each web view: the system's browser unless replaced.</summary>
    public static Func<WebView, WebViewSettings, IWebViewPlatform> CreatePlatform { get; set; } =
        static (webView, _) => new WebView_Browser(webView);

    public bool Closed { get; private set; }

    public bool Loaded { get; private set; }

    public void Show()
    {
        Closed = false;
        m_webview.Show();
    }

    public void Hide() => m_webview.Hide();

    public void Load(Uri url) => m_webview.Load(url);

    public void ScrollEnabled(bool enabled) => m_webview.ScrollEnabled(enabled);

    public void Dispose() => m_webview.Dispose();

    /// <summary>The platform's answer to <see cref="Load"/>.</summary>
    public void OnWebViewLoaded(bool success)
    {
        Log.Info(WebViewCategory, success ? "OnWebViewLoaded" : "OnWebViewError");
        Loaded = success;
        WebViewLoaded?.Invoke(success);
    }

    /// <summary>The platform tells that the player has closed the page.</summary>
    public void OnWebViewClosed()
    {
        Log.Info(WebViewCategory, "OnWebViewClosed");
        Closed = true;
        WebViewClosed?.Invoke();
    }
}

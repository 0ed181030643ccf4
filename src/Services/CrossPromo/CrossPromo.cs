using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>Shows a page about another game when this one starts, and tells the service which one was closed last.</summary>
public sealed class CrossPromo : Singleton<CrossPromo>
{
    private const string LastIdKey = "xp:li";
    private const string LastTimeKey = "xp:lt";

    private CrossPromoConfig? m_config;
    private bool m_paused;
    private bool m_shown;
    private WebView? m_webView;
    private int m_lastPromoId;

    /// <summary>Fetches what lies at an address; null when it can't be reached.</summary>
    public static Func<Uri, Task<byte[]?>>? Fetch { get; set; }

    /// <summary>The page that the player last closed, or 0.</summary>
    public int PreviousPromo { get; private set; }

    /// <summary>Seconds since the player closed that page.</summary>
    public long DiffTime { get; private set; }

    private long Now => (long)Math.Round((Stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);

    public bool Ready() => m_webView is not null;

    public void Pause() => m_paused = true;

    public void Resume() => m_paused = false;

    public void Stop()
    {
        m_webView?.Hide();
        m_webView = null;
        m_shown = false;
    }

    protected override void OnStart()
    {
        m_config = ConfigManager.Instance.GetConfig<CrossPromoConfig>();
        PreviousPromo = DefaultSave.Instance.GetInt(LastIdKey, 0);
        DiffTime = Now - DefaultSave.Instance.GetLong(LastTimeKey, 0);
        if (string.IsNullOrEmpty(Parameters.AppShortName))
            Log.Error(LogID.CROSS_PROMO, "Parameters.AppShortName not set for this project! CrossPromo will not work until this is fixed.");
        else if (m_config is null || Fetch is null)
            Log.Error(LogID.CROSS_PROMO, "Cross promo config not found. Add the cross promo config to the build config");
        else
            StartSequence(FetchPage(Fetch(new Uri(m_config.GetUrl(this)))));
    }

    protected override void OnUpdate()
    {
        if (m_webView is not null && m_config is { BackButtonCloses: true } && Stage.Input.WasPressed(Key.Escape))
            Stop();
    }

    private static bool IsSafe(Uri address) =>
        address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    private IEnumerator FetchPage(Task<byte[]?> answer)
    {
        yield return answer;
        var response = (JSON.Deserialise(answer.GetAwaiter().GetResult()) as Dictionary<string, object?>)
            ?.GetValueOrDefault("ResponseObject") as Dictionary<string, object?>;
        var isPage = Uri.TryCreate(response?.GetValueOrDefault("url") as string, UriKind.Absolute, out var page);
        if (!isPage || !IsSafe(page!) || response!.GetValueOrDefault("id") is not (long and >= int.MinValue and <= int.MaxValue and var id))
            yield break;

        m_lastPromoId = (int)id;
        m_webView = new WebView("CrossClose");
        m_webView.WebViewLoaded += OnWebViewLoaded;
        m_webView.WebViewClosed += OnWebViewClosed;
        m_webView.Load(page!);
        Log.Info(LogID.CROSS_PROMO, "Loading CrossPromo {0}", id);
    }

    private void OnWebViewLoaded(bool success)
    {
        // The player may have closed it while it was loading.
        if (!success || m_paused || m_shown || m_webView is null)
            return;
        m_webView.Show();
        m_shown = true;
    }

    private void OnWebViewClosed()
    {
        if (!m_shown)
            return;
        Stop();
        DefaultSave.Instance.SetInt(LastIdKey, m_lastPromoId);
        DefaultSave.Instance.SetLong(LastTimeKey, Now);
    }
}

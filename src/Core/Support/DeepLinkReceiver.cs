using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Receives the links that the game is opened with.</summary>
public abstract class DeepLinkReceiver : Component
{
    [ThreadStatic]
    private static Action<string?>? s_openURL;

    /// <summary>Passes a link to the current receiver, if there is one.</summary>
    public static void Deliver(string? url) => s_openURL?.Invoke(url);

    protected override void OnWake() => s_openURL += OnOpenURL;

    protected override void OnDestroy() => s_openURL -= OnOpenURL;

    protected abstract void ProcessURL(string url);

    private void OnOpenURL(string? url)
    {
        Log.Info(LogID.PLATFORM, "Attempted to open URL: '{0}'", url);
        if (!string.IsNullOrEmpty(url))
            ProcessURL(url);
    }
}

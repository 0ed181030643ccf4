using CrumbClub.Core;

namespace CrumbClub.Online;

public sealed partial class DunvelManager
{
    private const long c_understood = 200;

    /// <summary>Shakes hands with the service, and from now on keeps trying whenever it isn't ready.</summary>
    public async Task Connect()
    {
        if (ConnectionConfig is null || m_requestManager is null)
        {
            Log.Error(LogID.DUNVEL, "Attempting to connect with ConnectionConfig of null");
            return;
        }
        Log.Info(LogID.DUNVEL, "Connecting with ConnectionConfig: {0}", ConnectionConfig.Name);
        if (IsReady)
            return;
        ConnectAutomatically = true;
        await DoHandshake(ConnectionConfig, m_requestManager);
    }

    /// <summary>Drops the connection and stops trying; a second call starts it again.</summary>
    public void ForceDisconnect()
    {
        m_networkReachability = NetworkState.Status.Offline;
        ConnectAutomatically = !ConnectAutomatically;
        IsReady = false;
    }

    private static void Redirect(ConnectionConfig config, DunvelRequestManager requestManager, string address)
    {
        if (address.Length == 0 || address == config.ServerURL)
            return;
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || !BackgroundTransport.MayRedirect(new Uri(config.ServerURL), target))
        {
            Log.Warning(LogID.DUNVEL, "Not redirected to: {0}", address);
            return;
        }
        Log.Info(LogID.DUNVEL, "Redirected to: {0}", address);
        requestManager.UpdateServerConfig(address, null);
        config.ServerURL = address;
    }

    private async Task DoHandshake(ConnectionConfig config, DunvelRequestManager requestManager)
    {
        m_nextReConnectTime = RealTime.SinceStartUp + ReconnectRetryWait;
        var response = await requestManager.PostAsync(
            new Request("/handshake", DunvelRequestOptions.OneAtATime | DunvelRequestOptions.AutoRetry));
        // A damaged request gets the same error code, but another HTTP status.
        if (response is { Status: { ErrorType: ResponseErrorType.ResponseError, ResponseErrorCode: Error.Unknown, HttpStatusCode: c_understood } })
            Refused?.Invoke();
        // The connection may have been given up meanwhile.
        if (!ConnectAutomatically
            || response.Json() is not { } answer || !Helpers.TryGetTypedValue<string>(answer, "address", out var address))
            return;
        // Before IsReady is set: its listeners log in at once, and must use the new address.
        Redirect(config, requestManager, address!);
        IsReady = true;
    }
}

namespace CrumbClub.Online;

public sealed partial class PrivateUserStateService
{
    /// <summary>
    /// Uploads local changes or, if there are none, fetches the service's values. Forced, the service's values always
    /// replace the local ones. Null when a later exchange has overtaken this one.
    /// </summary>
    public async Task<SynchroniseResult?> Synchronise(bool force)
    {
        CurrentSyncState = SyncState.LocalOnly;
        if (!force && !AllDataRevisionsSynced)
            return await PerformUpdate(UpdateURL, LocalDataKey);
        var response = await PostAsync(LoadURL, DunvelRequestOptions.RequireAuth, ("state", ""));
        return OnReadComplete(response, force);
    }

    /// <summary>Ends a conflict in favour of one side; refused when the service's side is not known.</summary>
    public async Task<SynchroniseResult?> Resolve(ResolveChoice resolveAction)
    {
        if (resolveAction != ResolveChoice.Server)
            return await PerformUpdate(ResolveURL, m_serverUserStateKey);
        if (ServerData is null)
            return Result(false);
        LocalData = ServerData;
        LocalDataKey = m_serverUserStateKey;
        ForceLocalWriteWithConfirmedSync();
        return Result(true, SyncState.UpToDate);
    }

    private SynchroniseResult OnReadComplete(IResponse<Error>? response, bool force)
    {
        if (response.Json()?.Object("state") is not { } state)
            return Result(false);
        if (force)
        {
            // Not before there is something to replace it: without an answer the player would be left with nothing.
            LocalData = [];
            LocalDataKey = "";
        }
        if (state.Text("version") is not { } version || state.Object("data") is not { } data)
            return IsLocalUserStateEmpty ? Result(true, SyncState.UpToDate) : Result(false, SyncState.ConflictedLocal);

        if (IsLocalUserStateEmpty || (m_serverUserStateKey != LocalDataKey && AllDataRevisionsSynced))
        {
            LocalData = data;
            LocalDataKey = version;
            m_dataRevisionInMemory = m_dataRevisionConfirmedServer = 1;
            m_dataRevisionOnDisc = 0;
            StoreLocalDataLocally();
            return Result(true, SyncState.UpToDate);
        }
        if (version == LocalDataKey)
            return Result(true, SyncState.UpToDate);
        m_serverUserStateKey = version;
        ServerData = data;
        return Result(false, SyncState.ConflictedLocal);
    }

    private async Task<SynchroniseResult?> PerformUpdate(string url, string dataKey)
    {
        StoreLocalDataLocally();
        // Changes that are stored while the request is running aren't part of it.
        var sentRevision = m_dataRevisionOnDisc;
        var state = new Dictionary<string, object?> { ["version"] = dataKey, ["data"] = LocalData };
        return OnWriteComplete(await PostAsync(url, DunvelRequestOptions.RequireAuth, ("state", state)), sentRevision);
    }

    private SynchroniseResult? OnWriteComplete(IResponse<Error>? response, int sentRevision)
    {
        if (m_dataRevisionConfirmedServer >= sentRevision)
            return null;
        if (response.Json() is not { } answer)
            return Result(false, SyncState.LocalOnly);
        if (answer.Object("state")?.Text("version") is { } version)
        {
            m_dataRevisionConfirmedServer = sentRevision;
            LocalDataKey = version;
            StoreLocalDataLocally();
            return Result(true, SyncState.UpToDate);
        }
        var conflict = answer.Object("conflict")
            ?? throw new FormatException("The service neither took the player's state nor named its own.");
        m_serverUserStateKey = conflict.Text("version") ?? "";
        ServerData = conflict.Object("data");
        return Result(false, SyncState.ConflictedServer);
    }

    private SynchroniseResult Result(bool isSuccess, SyncState? state = null)
    {
        CurrentSyncState = state ?? CurrentSyncState;
        if (state == SyncState.UpToDate)
            (ServerData, m_serverUserStateKey) = (null, "");
        return new SynchroniseResult(isSuccess, CurrentSyncState, LocalData, ServerData);
    }
}

using CrumbClub.Core;
using CrumbClub.SaveStore;

namespace CrumbClub.Online;

/// <summary>
/// Values that only the player reads and writes, here and with the service. Three revisions tell whether the copies in
/// memory, on the device and with the service are the same.
/// </summary>
public sealed partial class PrivateUserStateService : OnlineService
{
    public const string LoadURL = "/user/state/load";
    public const string UpdateURL = "/user/state/update";
    public const string ResolveURL = "/user/state/resolve";
    public const string StorageCurrentDataKey = "dunv:us:curr";
    public const string StorageCurrentDataVersionKey = "dunv:us:ver";
    public const string StorageCurrentSyncKey = "dunv:us:synced";

    private string m_serverUserStateKey = "";
    private int m_dataRevisionInMemory;
    private int m_dataRevisionOnDisc;
    private int m_dataRevisionConfirmedServer;

    public enum SyncState
    {
        LocalOnly,
        UpToDate,

        /// <summary>A fetch found other values with the service.</summary>
        ConflictedLocal,

        /// <summary>The service refused an upload because it has other values.</summary>
        ConflictedServer,
    }

    public enum ResolveChoice
    {
        Client,
        Server,
    }

    public SyncState CurrentSyncState { get; set; }

    public Dictionary<string, object?> LocalData { get; set; } = [];

    /// <summary>The service's version from which the local values come.</summary>
    public string LocalDataKey { get; set; } = "";

    /// <summary>The service's values while there is a conflict.</summary>
    public Dictionary<string, object?>? ServerData { get; set; }

    public bool AllDataRevisionsSynced =>
        m_dataRevisionInMemory == m_dataRevisionOnDisc && m_dataRevisionOnDisc == m_dataRevisionConfirmedServer;

    public bool IsLocalUserStateEmpty => LocalData.Count == 0;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        CurrentSyncState = SyncState.LocalOnly;
        base.Start(requestManager, serviceManager);
        LocalData = [];
        LocalDataKey = m_serverUserStateKey = "";
        ServerData = null;
        m_dataRevisionInMemory = m_dataRevisionOnDisc = m_dataRevisionConfirmedServer = 0;
        LoadLocalData();
    }

    public object? GetUserStateData(string key) => LocalData.GetValueOrDefault(key);

    /// <summary>Changes a value in memory only.</summary>
    public void SetUserStateData(string key, object? value)
    {
        LocalData[key] = value;
        CountChange();
    }

    /// <inheritdoc cref="SetUserStateData"/>
    public void DeleteUserStateData(string key)
    {
        LocalData.Remove(key);
        CountChange();
    }

    public void StoreLocalDataLocally()
    {
        var store = DefaultSave.Instance;
        store.SetString(StorageCurrentDataVersionKey, LocalDataKey);
        if (m_dataRevisionInMemory != m_dataRevisionOnDisc)
        {
            store.SetString(StorageCurrentDataKey, JSON.Serialise(LocalData));
            m_dataRevisionOnDisc = m_dataRevisionInMemory;
        }
        store.SetBool(StorageCurrentSyncKey, m_dataRevisionOnDisc == m_dataRevisionConfirmedServer);
        if (store.HasUnsavedModifications)
            store.SaveSoon();
    }

    private void LoadLocalData()
    {
        var store = DefaultSave.Instance;
        var data = store.GetString(StorageCurrentDataKey);
        if (string.IsNullOrEmpty(data))
            return;
        LocalDataKey = store.GetString(StorageCurrentDataVersionKey) ?? "";
        m_dataRevisionInMemory = m_dataRevisionOnDisc = store.GetBool(StorageCurrentSyncKey) ? 0 : 1;
        LocalData = JSON.Deserialise(data) as Dictionary<string, object?> ?? [];
    }

    /// <summary>Any number of changes between two stores is one revision.</summary>
    private void CountChange()
    {
        if (m_dataRevisionInMemory == m_dataRevisionOnDisc)
            m_dataRevisionInMemory++;
    }

    private void ForceLocalWriteWithConfirmedSync()
    {
        m_dataRevisionInMemory = m_dataRevisionConfirmedServer = m_dataRevisionOnDisc + 1;
        StoreLocalDataLocally();
    }

    /// <summary>How an exchange with the service ended, and what is here after it.</summary>
    public sealed record SynchroniseResult(
        bool Success, SyncState SyncState, Dictionary<string, object?> LocalData, Dictionary<string, object?>? ServerData);
}

using CrumbClub.Core;
using CrumbClub.SaveStore;

namespace CrumbClub.Online;

/// <summary>Settings that the service can change after a release. The last ones fetched are stored for when it can't be reached.</summary>
public sealed class RemoteConfigService : OnlineService
{
    private const string c_offlineResourcesKey = "dunv:rc:r";
    private const string c_platform = "android";

    /// <summary>The most bytes that the files of all resources may have together.</summary>
    private const long c_longestFiles = 64 << 20;

    private Dictionary<string, RemoteConfigResource> m_resources = [];

    public IReadOnlyDictionary<string, RemoteConfigResource> Resources => m_resources;

    public int AppVersionForConfigs { get; set; }

    /// <summary>Whether all downloads have ended since the last request.</summary>
    public bool ConfigPayloadsLoaded { get; private set; }

    /// <summary>Whether the present settings are confirmed by the service, not just stored ones.</summary>
    public bool ConfigLoadedFromServer { get; private set; }

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        ConfigPayloadsLoaded = false;
        base.Start(requestManager, serviceManager);
        LoadOfflineResources();
    }

    public RemoteConfigResource? GetResource(string resourceName) => m_resources.GetValueOrDefault(resourceName);

    /// <summary>
    /// Replaces everything by what the service has now, and downloads what that points to. False when any of it failed;
    /// without an answer everything stays.
    /// </summary>
    public async Task<bool> RequestLatestConfig(bool forceGetAll)
    {
        ConfigLoadedFromServer = false;
        ConfigPayloadsLoaded = false;
        var request = new Request("/app_config/get", DunvelRequestOptions.None);
        request.SetArgument("app_version_num", AppVersionForConfigs);
        request.SetArgument("platform", c_platform);
        if (!forceGetAll)
            request.SetArgument("resource_versions", m_resources.Values.ToDictionary(
                resource => resource.Name, object? (resource) => resource.Version));
        if ((await PostAsync(request)).Json() is not { } answer || answer.List("resources") is null)
            return false;

        var resources = new Dictionary<string, RemoteConfigResource>();
        var trees = new List<object?>();
        foreach (var entry in answer.Objects("resources"))
        {
            if (entry.Text("resource_name") is not { } name)
                continue;
            var resource = GetResource(name) ?? new RemoteConfigResource();
            if (!resource.LoadFromDataTree(entry, online: true))
                continue;
            resources[name] = resource;
            trees.Add(resource.ToDataTree());
        }
        DefaultSave.Instance.SetString(c_offlineResourcesKey, JSON.Serialise(trees));
        if (DefaultSave.Instance.HasUnsavedModifications)
            DefaultSave.Instance.SaveSoon();
        m_resources = resources;
        return await DownloadConfigPayloads(online: true);
    }

    public Task<bool> DownloadConfigPayloads() => DownloadConfigPayloads(online: false);

    private async Task<bool> DownloadConfigPayloads(bool online)
    {
        var room = new DownloadRoom(c_longestFiles - m_resources.Values.Sum(static resource => resource.Payload?.DownloadedBytes?.LongLength ?? 0));
        await Task.WhenAll(m_resources.Values.Select(resource => resource.DownloadPayload(force: false, room)));
        return CheckLoadedStateAndNotify(online);
    }

    private bool CheckLoadedStateAndNotify(bool isOnline)
    {
        if (ConfigPayloadsLoaded)
            return false;
        ConfigLoadedFromServer |= isOnline;
        ConfigPayloadsLoaded = true;
        return !m_resources.Values.Any(resource => resource.PayloadLoadedState == RemoteConfigResource.PayloadState.Error);
    }

    private void LoadOfflineResources()
    {
        m_resources.Clear();
        if (JSON.Deserialise(DefaultSave.Instance.GetString(c_offlineResourcesKey)) is not List<object?> trees)
            return;
        foreach (var tree in trees.OfType<Dictionary<string, object?>>())
        {
            var resource = new RemoteConfigResource();
            if (resource.LoadFromDataTree(tree, online: false))
                m_resources[resource.Name] = resource;
        }
    }
}

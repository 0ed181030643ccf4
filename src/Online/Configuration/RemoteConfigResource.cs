using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>A named group of settings from the service, perhaps with a file to download.</summary>
public sealed class RemoteConfigResource
{
    public enum ResourceState
    {
        NotInitialised,
        LoadedOffline,
        LoadedOnline,
    }

    public enum PayloadState
    {
        None,
        Pending,
        Error,
        Downloaded,
    }

    public string Name { get; private set; } = "";

    public string Version { get; private set; } = "";

    /// <summary>Where its present content came from.</summary>
    public ResourceState State { get; private set; }

    public Dictionary<string, string> ResourceData { get; } = [];

    public PayloadDescription? PayloadDescription { get; private set; }

    public PlatformWebRequest? Payload { get; private set; }

    public PayloadState PayloadLoadedState =>
        PayloadDescription is null ? PayloadState.None
        : Payload is null ? PayloadState.Pending
        : !string.IsNullOrEmpty(Payload.Error) ? PayloadState.Error
        : Payload.IsDone ? PayloadState.Downloaded
        : PayloadState.Pending;

    public string GetResourceValue(string key, string defaultSetting) => ResourceData.GetValueOrDefault(key, defaultSetting);

    /// <summary>Reads the resource from an answer; settings that this leaves out stay. False when it has no name or version.</summary>
    public bool LoadFromDataTree(Dictionary<string, object?> dataTree, bool online)
    {
        if (dataTree.Text("resource_version") is not { } version || dataTree.Text("resource_name") is not { } name)
            return false;
        (Name, Version) = (name, version);
        if (dataTree.Object("key_values") is { } values)
        {
            ResourceData.Clear();
            foreach (var (key, value) in values)
            {
                if (value is string text)
                    ResourceData.Add(key, text);
            }
        }
        State = online ? ResourceState.LoadedOnline : ResourceState.LoadedOffline;

        var description = dataTree.Object("payload") is { } payload ? PayloadDescription.CreateFromDataTree(payload) : null;
        if (description is not null && PayloadDescription is not null
            && description.Hash == PayloadDescription.Hash && description.CRC == PayloadDescription.CRC)
            return true;
        PayloadDescription = description;
        Payload = null;
        return true;
    }

    public Dictionary<string, object?> ToDataTree()
    {
        var tree = new Dictionary<string, object?>
        {
            ["resource_name"] = Name,
            ["resource_version"] = Version,
            ["key_values"] = ResourceData,
        };
        if (PayloadDescription is not null)
            tree["payload"] = PayloadDescription.ToDataTree();
        return tree;
    }

    /// <summary>Downloads what is described, unless it is there or on its way; a failed download is tried again.</summary>
    /// <param name="room">Where the file has to fit in, beside those of other resources.</param>
    public async Task DownloadPayload(bool force, DownloadRoom? room = null)
    {
        if (PayloadDescription is null || (!force && Payload is not null && string.IsNullOrEmpty(Payload.Error)))
            return;
        Payload = (await WWWDownloader.DownloadPayload(PayloadDescription, this, room)).Request;
    }

    public override string ToString() => StringUtils.Format(
        "[RemoteConfigResource: Name={0}, Version={1}, State={2}, ResourceData={3}, PayloadDescription={4}]",
        Name, Version, State, JSON.Serialise(ResourceData), PayloadDescription);
}

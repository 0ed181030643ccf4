using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Where something can be downloaded, and how to know that it came whole.</summary>
public sealed class PayloadDescription
{
    public string GUID { get; init; } = "";

    public string Alias { get; init; } = "";

    public string URL { get; init; } = "";

    public string Hash { get; init; } = "";

    public int ID { get; init; }

    public int Version { get; init; }

    public uint CRC { get; init; }

    /// <summary>Null when anything is missing.</summary>
    public static PayloadDescription? CreateFromDataTree(Dictionary<string, object?> dataTree)
    {
        if (Log.CanLog(LogLevel.Verbose, LogID.DUNVEL))
            Log.Verbose(LogID.DUNVEL, JSON.Serialise(dataTree));
        return Helpers.TryGetTypedValue<string>(dataTree, "guid", out var guid)
            && Helpers.TryGetTypedValue<int>(dataTree, "id", out var id)
            && Helpers.TryGetTypedValue<string>(dataTree, "url", out var url)
            && Helpers.TryGetTypedValue<string>(dataTree, "hash", out var hash)
            && Helpers.TryGetTypedValue<string>(dataTree, "alias", out var alias)
            && Helpers.TryGetTypedValue<long>(dataTree, "crc", out var crc)
            && Helpers.TryGetTypedValue<int>(dataTree, "version", out var version)
            ? new PayloadDescription
            {
                GUID = guid!,
                ID = id,
                URL = url!,
                Hash = hash!,
                Alias = alias!,
                CRC = unchecked((uint)crc),
                Version = version,
            }
            : null;
    }

    public Dictionary<string, object?> ToDataTree() => new()
    {
        ["guid"] = GUID,
        ["id"] = ID,
        ["url"] = URL,
        ["hash"] = Hash,
        ["alias"] = Alias,
        ["crc"] = CRC,
        ["version"] = Version,
    };

    public override string ToString() =>
        StringUtils.Format("[PayloadDescription: GUID={0}, Alias={1}, URL={2}, Hash={3}, ID={4}]", GUID, Alias, URL, Hash, ID);
}

using System.Security.Cryptography;
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Something that the whole club does from one moment to another.</summary>
internal sealed class ClubEvent(int id, long start, long end, JsonObject data)
{
    private string? m_hash;

    public int Id => id;

    public long Start => start;

    public long End => end;

    public JsonObject Data => data;

    /// <summary>Changes with anything that a game knows of the event.</summary>
    public string Hash => m_hash ??= Convert.ToHexStringLower(
        SHA256.HashData(JSON.SerialiseToUtf8(new List<object?> { id, start, end, data })).AsSpan(0, 16));

    public JsonObject Describe() => new()
    {
        ["id"] = id,
        ["hash"] = Hash,
        ["data"] = data,
        ["type"] = (int)LimitedTimeEvent.LTEType.UserEvent,
        ["start_time"] = start,
        ["end_time"] = end,
    };
}

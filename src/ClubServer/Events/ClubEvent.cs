using System.Security.Cryptography;
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>An event for all players of the club, such as a party, with its start and end in seconds since 1970.</summary>
internal sealed class ClubEvent(int id, long start, long end, JsonObject data)
{
    private string? m_hash;

    public int Id => id;

    public long Start => start;

    public long End => end;

    public JsonObject Data => data;

    /// <summary>A hash of all that games are told about the event, by which they notice changes.</summary>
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

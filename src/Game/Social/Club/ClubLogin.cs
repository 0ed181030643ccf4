using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>How a player gets into one club, and the player's number there; 0 when it isn't known.</summary>
internal sealed record ClubLogin(string Type, string ID, string Token, long Number = 0)
{
    /// <summary>Reads what <see cref="ToText"/> wrote. Older games wrote no number.</summary>
    public static ClubLogin? Read(string? text) => JSON.Deserialise(text) switch
    {
        List<object?> and [string type, string id, string token] => new(type, id, token),
        List<object?> and [string type, string id, string token, long number] => new(type, id, token, number),
        _ => null
    };

    public string ToText() => JSON.Serialise(new List<object?> { Type, ID, Token, Number });

    public User ToUser() => new(Type, ID, Token);
}

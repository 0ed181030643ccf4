using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>The login to one club, and the player's number there; 0 when it isn't known.</summary>
internal sealed record ClubLogin(string Type, string ID, string Token, long Number = 0)
{
    /// <summary>Reads what <see cref="ToText"/> wrote.</summary>
    public static ClubLogin? Read(string? text) => JSON.Deserialise(text) switch
    {
        List<object?> and [string type, string id, string token] => new(type, id, token),
        List<object?> and [string type, string id, string token, long number] => new(type, id, token, number),
        _ => null
    };

    /// <summary>Without a number the format is the one that older versions read, too.</summary>
    public string ToText() => JSON.Serialise(Number == 0 ? new List<object?> { Type, ID, Token } : [Type, ID, Token, Number]);

    public User ToUser() => new(Type, ID, Token);
}

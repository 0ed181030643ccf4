using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>
/// The neighbours whom the club plays, as company for a lone player. One of them sends each new player a friend request.
/// All accept every request at once and return a gift on the next day.
/// </summary>
internal sealed class Neighbours(EventSchedule events)
{
    private const long c_day = TimeSpan.SecondsPerDay;
    private const long c_month = 30 * c_day;

    private readonly Dictionary<long, JsonObject> m_states = Content.Objects("neighbours")
        .ToDictionary(neighbour => neighbour.Number("id"), neighbour => neighbour.Object("state"));
    private readonly JsonObject m_welcome = Content.Object("welcome");

    public bool Contains(long player) => m_states.ContainsKey(player);

    /// <summary>What everybody may read about a neighbour.</summary>
    public string? StateOf(long player) =>
        m_states.TryGetValue(player, out var state) ? JSON.Serialise(state, disableCharacterReEncoding: true) : null;

    /// <summary>
    /// Sends a new player the letters for the first weeks, the first of them at once and with a present, and a
    /// neighbour's friend request. The present and the request don't expire for about a year, since the player has to
    /// unlock letters and friends first.
    /// </summary>
    public void Welcome(Call call, long player)
    {
        foreach (var letter in m_welcome.List("letters").Cast<JsonObject>())
        {
            if (TimeOf(letter, call.Now) is not var (starts, ends))
                continue;
            new Letter
            {
                Type = MessageTypes.MessageTypeInbox,
                Starts = starts,
                Expires = ends,
                Data = letter.Object("data"),
                Title = letter.Text("title"),
                Body = letter.Text("body"),
            }.Send(call.Database, player);
        }

        var neighbour = m_welcome.Number("first_to_ask");
        new Letter
        {
            Starts = call.Now,
            Expires = call.Now + (12 * c_month),
            Data = new JsonObject
            {
                ["kind"] = "friend_request",
                ["from"] = neighbour,
                ["name"] = m_states[neighbour].Text("UserName"),
            },
        }.Send(call.Database, player);
    }

    /// <summary>Answers a player's letter to a neighbour.</summary>
    public void Reply(Call call, long neighbour, JsonObject content)
    {
        switch (content.TextOr("kind", ""))
        {
            case "friend_request":
                new Letter
                {
                    Guid = $"{Letter.PrefixFor(call, call.Player, "friend_accept")}{Guid.NewGuid():N}",
                    Starts = call.Now,
                    Expires = call.Now + c_month,
                    Data = new JsonObject { ["kind"] = "friend_accept", ["from"] = neighbour },
                }.Send(call.Database, call.Player);
                break;
            case "gift":
                var tomorrow = (call.Now / c_day) + 1;
                var gifts = m_welcome.List("gifts");
                new Letter
                {
                    // One a day, however often the player's own gift was sent.
                    Guid = $"gift-{neighbour}-{call.Player}-{tomorrow}",
                    Starts = tomorrow * c_day,
                    Expires = (tomorrow * c_day) + c_month,
                    Data = new JsonObject
                    {
                        ["kind"] = "gift",
                        ["from"] = neighbour,
                        ["reward"] = gifts[(int)((tomorrow + neighbour) % gifts.Count)],
                    },
                }.Send(call.Database, call.Player);
                break;
        }
    }

    /// <summary>
    /// When a letter is valid: from a number of days after joining, or during the next party with the given id; null if none is planned.
    /// </summary>
    private (long Starts, long Ends)? TimeOf(JsonObject letter, long now)
    {
        if (letter.TextOr("party", "") is { Length: > 0 } id)
        {
            var party = events.Between(now + c_day, now + c_month).Find(party => party.Start > now && party.Data.TextOr("id", "") == id);
            return party is null ? null : (party.Start, party.End);
        }

        var starts = now + (letter.Number("after_days") * c_day);
        return (starts, starts + (letter.Number("lasts_days") * c_day));
    }
}

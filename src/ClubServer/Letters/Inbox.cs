/*
 * Answers the inbox calls of two protocol forms from the letters table. Get returns unread letters
 * grouped by source, with current events announced as letters, while GetFlat returns a single list
 * that includes read ones. Both forms of sending end in Send, which checks the content and the
 * sender's limit, then either lets a neighbour reply or stores a letter for a real player. Letter
 * builds the guids, whose prefixes Send uses to count and replace letters.
 */
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Returns a player's letters, sends letters between players and marks them as read.</summary>
internal sealed class Inbox(Neighbours neighbours, EventSchedule events)
{
    /// <summary>
    /// The longest life of a letter in seconds, 31,536,000.
    /// </summary>
    private const long c_longest = 365 * TimeSpan.SecondsPerDay;

    /// <summary>
    /// All letters are sent in one answer, which a huge or deeply nested one would make unreadable. Games write some hundred characters.
    /// </summary>
    private const int c_longestContent = 800;

    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/inbox/v1.2/get", Access.Player, Get);
        endpoints.Add("/inbox/v1.1/get", Access.Player, Get);
        endpoints.Add("/inbox/v1.1/set_read/user", Access.Player, SetRead);
        endpoints.Add("/inbox/v1.1/set_read/alliance", Access.Player, _ =>
            throw new ClubException(Error.MessagingInvalidMarkRead, "There are no alliances."));
        // The two forms give the lifetime in different units, so each passes the seconds in its
        // unit along with the number.
        endpoints.Add("/inbox/v1.1/send_message/user", Access.Player, call =>
            Send(call, call.Number("expiry_mins"), TimeSpan.SecondsPerMinute));

        endpoints.Add("/inbox/get", Access.Player, GetFlat);
        endpoints.Add("/inbox/set_message_read", Access.Player, SetRead);
        endpoints.Add("/inbox/user_send_user_message", Access.Player, call =>
            Send(call, call.Number("expiry_days"), TimeSpan.SecondsPerDay));
    }

    private JsonObject Get(Call call) => new()
    {
        ["app"] = events.Around(call.Now).ConvertAll<object?>(Announce),
        ["user"] = Letter.Of(call.Database, call.Player, call.Now, withRead: false).ConvertAll<object?>(Describe),
        ["alliance"] = new List<object?>(),
    };

    /// <summary>The old form: one list, in which letters that were read stay.</summary>
    private static JsonObject GetFlat(Call call) => new()
    {
        ["messages"] = Letter.Of(call.Database, call.Player, call.Now, withRead: true).ConvertAll<object?>(letter =>
            new JsonObject
            {
                ["guid"] = letter.Guid,
                ["type"] = letter.Type,
                ["msg_id"] = letter.Id,
                ["expires"] = letter.Expires,
                ["read"] = letter.IsRead,
                ["data"] = letter.Data,
            }),
    };

    /// <summary>
    /// The player in the condition keeps others' letters out of reach. It doesn't test is_read, so
    /// marking a read letter again still matches.
    /// </summary>
    private static JsonObject SetRead(Call call) =>
        call.Database.Change($"UPDATE letters SET is_read = 1 WHERE id = {call.Number("id")} AND player = {call.Player}") == 1
            ? []
            : throw new ClubException(Error.MessagingInvalidMarkRead, "The player has no such letter.");

    private JsonObject Send(Call call, long duration, long unit)
    {
        // The other types are for the club's own letters: presents, sales, news.
        if (call.Number("type") != MessageTypes.MessageTypeCustom)
            throw new ClubException(Error.Unknown, "Players send only letters of their own kind.");
        var content = call.Object("content");
        // Overwrites whatever sender the game wrote, and does so before the length check, which
        // therefore measures the content as it is stored.
        content["from"] = call.Player;
        Limits.Check(JSON.Serialise(content).Length, c_longestContent, "characters in a letter");
        // Stands before the branch for neighbours because their friend_accept replies carry this
        // player's prefix and count as well. The 1 is for the letter about to be sent.
        Limits.Check(Letter.CountSent(call) + 1, Limits.MostLetters, "letters of one player at a time");
        var recipient = call.Number("user_id");
        if (neighbours.Contains(recipient))
        {
            // The player's letter itself isn't stored; only a reply may be, in the player's own
            // inbox.
            neighbours.Reply(call, recipient, content);
            return [];
        }
        if (!Players.Exists(call.Database, recipient))
            throw new ClubException(Error.MessagingRecipientNotExist, "There is no such player.");

        // Clears the recipient's expired letters, read or not, whenever someone writes to them.
        call.Database.Run($"DELETE FROM letters WHERE player = {recipient} AND expires <= {call.Now}");
        var kind = content.TextOr("kind", "");
        // When player 7 asks player 12, the prefix is ask-7-12-, which fits that pair alone. Other
        // kinds get from-7-, which doesn't name the recipient; deleting by it would remove
        // unrelated unread letters, so the replacement below is limited to the two friend kinds.
        var prefix = Letter.PrefixFor(call, recipient, kind);
        // A repeated friend request, or answer to one, replaces the first.
        if (kind is "friend_request" or "friend_accept")
            call.Database.Run($"""
                DELETE FROM letters WHERE player = {recipient} AND is_read = 0 AND substr(guid, 1, {prefix.Length}) = {prefix}
                """);
        // Counted after the deletion, so a repeated request doesn't count the one it replaces.
        Limits.Check(Letter.CountWaiting(call, recipient) + 1, Limits.MostWaiting, "unread letters of one player to another");
        // The duration is clamped in its own unit before the multiplication, so a huge number
        // can't overflow: at most 525,600 minutes or 365 days. A negative one becomes 0, and the
        // letter has expired as soon as it is stored.
        new Letter
        {
            // The random end keeps guids distinct, since Letter.Send silently skips a guid that
            // exists.
            Guid = $"{prefix}{Guid.NewGuid():N}",
            Starts = call.Now,
            Expires = call.Now + (Math.Clamp(duration, 0, c_longest / unit) * unit),
            Data = content,
        }.Send(call.Database, recipient);
        return [];
    }

    /// <summary>Announces an event to games, by a letter that isn't shown to players.</summary>
    private static JsonObject Announce(ClubEvent clubEvent) => new()
    {
        ["guid"] = $"event-{clubEvent.Id}",
        ["type"] = MessageTypes.MessageTypeBackground,
        ["id"] = clubEvent.Id,
        ["expires"] = clubEvent.End,
        ["event_id"] = clubEvent.Id,
        ["data"] = new JsonObject(),
        ["localisation"] = new List<object?>(),
    };

    /// <summary>
    /// Letters between players have no title, so their localisation list is empty and the game has
    /// only the data to go by.
    /// </summary>
    private static JsonObject Describe(Letter letter) => new()
    {
        ["guid"] = letter.Guid,
        ["type"] = letter.Type,
        ["id"] = letter.Id,
        ["starts"] = letter.Starts,
        ["expires"] = letter.Expires,
        ["data"] = letter.Data,
        ["localisation"] = letter.Title is null
            ? new List<object?>()
            : new List<object?> { new JsonObject { ["title"] = letter.Title, ["body"] = letter.Body } },
    };
}

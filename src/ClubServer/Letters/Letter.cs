using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>A letter in one player's inbox, visible from its start until it expires.</summary>
internal sealed record Letter
{
    private const string c_sent = "from-";

    /// <summary>Begins the guid of a friend request.</summary>
    private const string c_question = "ask-";

    /// <summary>Stands in the guid of the answer to one, between the numbers of its sender and its recipient.</summary>
    private const string c_answer = "-yes-";

    public string Guid { get; init; } = System.Guid.NewGuid().ToString("N");

    public int Id { get; init; }

    public int Type { get; init; } = MessageTypes.MessageTypeCustom;

    public long Starts { get; init; }

    public required long Expires { get; init; }

    public required JsonObject Data { get; init; }

    /// <summary>Only the club gives its letters a title and a body; players' letters have none.</summary>
    public string? Title { get; init; }

    public string? Body { get; init; }

    public bool IsRead { get; init; }

    /// <summary>
    /// The player's current letters, the oldest first, up to a limit. Answers to friend requests come before all others,
    /// since gifts may wait for them. The requests come last, and then the gifts of those who ask: they stay unread until
    /// they are answered, so many of them would keep all others out.
    /// </summary>
    public static List<Letter> Of(ClubDatabase database, long player, long now, bool withRead) => database.Rows(
        $"""
        SELECT id, guid, type, starts, expires, data, title, body, is_read FROM letters
        WHERE player = {player} AND is_read <= {withRead} AND starts <= {now} AND expires > {now}
        ORDER BY is_read, instr(guid, {c_answer}) = 0, CASE
            WHEN substr(guid, 1, {c_question.Length}) = {c_question} THEN 1
            WHEN EXISTS (
                SELECT 1 FROM letters AS question WHERE question.is_read = 0 AND question.expires > {now}
                AND question.guid > {c_question} || json_extract(letters.data, '$.from') || '-' || {player} || '-'
                AND question.guid < {c_question} || json_extract(letters.data, '$.from') || '-' || {player} || '.') THEN 2
            ELSE 0 END, id
        LIMIT {MessagingService.MostAtOnce}
        """,
        Read);

    /// <summary>
    /// How the guid of a letter begins that this player sends, or of a neighbour's reply to it. <see cref="CountSent"/> finds
    /// it by that.
    /// </summary>
    public static string PrefixFor(Call call, long recipient, string kind) => kind switch
    {
        "friend_request" => $"{c_question}{call.Player}-{recipient}-",
        "friend_accept" => $"{c_sent}{call.Player}{c_answer}{recipient}-",
        _ => $"{c_sent}{call.Player}-",
    };

    /// <summary>The player's letters that haven't expired, with the replies of neighbours to them.</summary>
    public static long CountSent(Call call) => Count(call, c_sent) + Count(call, c_question);

    /// <summary>Those of them that the recipient hasn't read.</summary>
    public static long CountWaiting(Call call, long recipient) => Count(call, c_sent, recipient) + Count(call, c_question, recipient);

    /// <summary>Stores the letter, unless there is one with the same guid already.</summary>
    public void Send(ClubDatabase database, long player) => database.Run($"""
        INSERT INTO letters (player, guid, type, starts, expires, data, title, body)
        VALUES ({player}, {Guid}, {Type}, {Starts}, {Expires}, {JSON.Serialise(Data)}, {Title}, {Body})
        ON CONFLICT (guid) DO NOTHING
        """);

    private static long Count(Call call, string kind, long? recipient = null)
    {
        // '.' is the character after '-', so the range holds every guid with this prefix, and the index finds it.
        var (first, last) = ($"{kind}{call.Player}-", $"{kind}{call.Player}.");
        return call.Database.Number($"""
            SELECT count(*) FROM letters WHERE guid > {first} AND guid < {last} AND expires > {call.Now}
            AND ({recipient} IS NULL OR (player = {recipient} AND is_read = 0))
            """);
    }

    private static Letter Read(Row row) => new()
    {
        Id = (int)row.Number(0),
        Guid = row.Text(1),
        Type = (int)row.Number(2),
        Starts = row.Number(3),
        Expires = row.Number(4),
        Data = JSON.Deserialise(row.Text(5)) as JsonObject ?? [],
        Title = row.TextOrNull(6),
        Body = row.TextOrNull(7),
        IsRead = row.Flag(8),
    };
}

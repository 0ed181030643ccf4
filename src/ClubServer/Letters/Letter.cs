using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>What lies in one player's inbox, from the moment it starts until it expires.</summary>
internal sealed record Letter
{
    private const int c_mostAtOnce = 200;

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

    /// <summary>The letters that the player has by now, the oldest first. Of very many the rest comes once some were read.</summary>
    public static List<Letter> Of(ClubDatabase database, long player, long now, bool withRead) => database.Rows(
        $"""
        SELECT id, guid, type, starts, expires, data, title, body, is_read FROM letters
        WHERE player = {player} AND is_read <= {withRead} AND starts <= {now} AND expires > {now}
        ORDER BY is_read, id LIMIT {c_mostAtOnce}
        """,
        Read);

    /// <summary>A letter with a guid that is already there is the same letter, and not sent again.</summary>
    public void Send(ClubDatabase database, long player) => database.Run($"""
        INSERT INTO letters (player, guid, type, starts, expires, data, title, body)
        VALUES ({player}, {Guid}, {Type}, {Starts}, {Expires}, {JSON.Serialise(Data)}, {Title}, {Body})
        ON CONFLICT (guid) DO NOTHING
        """);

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

using System.Globalization;

namespace CrumbClub.ClubServer;

/// <summary>Every player's best score on each board.</summary>
internal static class Scores
{
    public static string BoardOf(long clubEvent) => string.Create(CultureInfo.InvariantCulture, $"event:{clubEvent}");

    /// <summary>Keeps the score when it is the player's best, and tells where the best one stands.</summary>
    public static JsonObject Submit(Call call, string board, JsonObject submission)
    {
        var score = submission.Number("score");
        Limits.CheckThings(call.Database.Number($"SELECT count(*) FROM scores WHERE player = {call.Player}"), "scores");
        var isHighScore = call.Database.Change($"""
            INSERT INTO scores (board, player, score, metadata)
            VALUES ({board}, {call.Player}, {score}, {submission.TextOr("score_metadata", "")})
            ON CONFLICT DO UPDATE SET score = excluded.score, metadata = excluded.metadata
            WHERE excluded.score > score
            """) == 1;
        var (best, rank) = Of(call, board);
        return new JsonObject
        {
            ["submissions"] = new List<object?>
            {
                new JsonObject
                {
                    ["name"] = board,
                    ["rank"] = rank,
                    ["highscore"] = isHighScore,
                    ["score"] = best,
                    ["partition"] = 0,
                },
            },
        };
    }

    /// <summary>The player's best score and its rank; both 0 without one.</summary>
    public static (long Score, long Rank) Of(Call call, string board) => call.Database.Rows(
        $"""
        SELECT score, (SELECT count(*) + 1 FROM scores AS better WHERE better.board = mine.board AND better.score > mine.score)
        FROM scores AS mine WHERE board = {board} AND player = {call.Player}
        """,
        row => (row.Number(0), row.Number(1))).FirstOrDefault();

    /// <summary>The scores from a rank on, perhaps only the player's own or those of certain ranks.</summary>
    public static List<JsonObject> List(
        Call call, string board, long limit, long firstRank = 1, bool onlyOwn = false, string? ranks = null,
        bool withState = false, bool withMetadata = false) =>
        call.Database.Rows(
            $"""
            SELECT player, alias, score, place, metadata, coalesce(public_state, public_storage) FROM (
                SELECT player, score, metadata, rank() OVER (ORDER BY score DESC) AS place
                FROM scores WHERE board = {board}) JOIN players ON id = player
            WHERE place >= {firstRank} AND (NOT {onlyOwn} OR player = {call.Player})
                AND ({ranks} IS NULL OR place IN (SELECT value FROM json_each({ranks})))
            ORDER BY place, player LIMIT {limit}
            """,
            row =>
            {
                var entry = new JsonObject
                {
                    ["user_id"] = row.Number(0),
                    ["alias"] = row.Text(1),
                    ["score"] = row.Number(2),
                    ["rank"] = row.Number(3),
                };
                if (withMetadata)
                    entry["score_metadata"] = row.Text(4);
                if (withState && !row.IsNull(5))
                    entry["public_state"] = row.Text(5);
                return entry;
            });
}

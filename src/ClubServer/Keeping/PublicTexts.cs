/*
 * Serves two texts from each player's row, each with an address to read many players' texts and
 * one to overwrite the caller's own. A read passes through Wanted, which limits and cleans the
 * list of ids for the query, and then through Get, which adds the neighbours' texts from memory.
 * Players without a readable text are simply missing from the answer.
 */
using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>
/// Two texts of every player that all others may read: <c>public_storage</c>, which the game uses, and
/// <c>public_state</c> for the older protocol.
/// </summary>
internal sealed class PublicTexts(Neighbours neighbours)
{
    public void AddTo(Endpoints endpoints)
    {
        // The length condition leaves out texts that are too long, and also NULL ones, since a
        // comparison with NULL isn't true.
        endpoints.Add("/public_user_storage/v1/public/storage/get", Access.Game, call => Get(call, call.Database.Rows(
            $"""
            SELECT id, public_storage FROM players
            WHERE length(public_storage) <= {Limits.LongestText} AND id IN (SELECT value FROM json_each({Wanted(call)}))
            """,
            row => (row.Number(0), row.Text(1)))));
        endpoints.Add("/public_user_storage/v1/public/storage/update", Access.Player, call =>
        {
            call.Database.Run($"UPDATE players SET public_storage = {call.Text("state")} WHERE id = {call.Player}");
            return [];
        });

        endpoints.Add("/public/user/state/get", Access.Game, call => Get(call, call.Database.Rows(
            $"""
            SELECT id, public_state FROM players
            WHERE length(public_state) <= {Limits.LongestText} AND id IN (SELECT value FROM json_each({Wanted(call)}))
            """,
            row => (row.Number(0), row.Text(1)))));
        endpoints.Add("/public/user/state/update", Access.Player, call =>
        {
            call.Database.Run($"UPDATE players SET public_state = {call.Text("state")} WHERE id = {call.Player}");
            return [];
        });
    }

    private static string Wanted(Call call)
    {
        // Counts the raw list, duplicates included. Wanted runs while the arguments of Get are
        // evaluated, so a list that is too long fails before any query.
        Limits.Check(call.List("users").Count, Limits.MostPlayers, "players at once");
        // Entries that aren't whole numbers are dropped: 5, 5 and "x" become [5], a single value
        // that json_each turns into rows.
        return JSON.Serialise(call.List("users").OfType<long>().Distinct().ToList());
    }

    private JsonObject Get(Call call, List<(long Id, string State)> states)
    {
        // Neighbours are looked up by the same cleaned ids, and their states follow those from the
        // database.
        foreach (var id in call.List("users").OfType<long>().Distinct())
            if (neighbours.StateOf(id) is { } state)
                states.Add((id, state));
        return new JsonObject
        {
            ["states"] = states.ConvertAll<object?>(found => new JsonObject { ["id"] = found.Id, ["state"] = found.State }),
        };
    }
}

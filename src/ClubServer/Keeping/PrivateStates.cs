/*
 * Keeps one JSON map for each player in the players table, under a version number that rises by
 * one with each stored change. A game loads the map with its version and names that version in its
 * next update. Update compares it with the row from Read, then either stores the new map or
 * answers with the stored one as a conflict. The update and resolve addresses share this path.
 */
using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>A private map of values for each player. An update must name the latest version, or it is answered with a conflict.</summary>
internal sealed class PrivateStates
{
    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/user/state/load", Access.Player, call =>
            new JsonObject { ["state"] = Read(call) is { Version: > 0 } stored ? Describe(stored) : [] });
        endpoints.Add("/user/state/update", Access.Player, Update);
        endpoints.Add("/user/state/resolve", Access.Player, Update);
    }

    private static JsonObject Update(Call call)
    {
        var state = call.Object("state");
        // This text is also what gets stored, so a repeated update can be recognised by comparing
        // strings.
        var data = JSON.Serialise(state.Object("data"));
        var stored = Read(call);
        // The game didn't receive the answer to its update and has sent it again.
        if (stored.Version > 0 && stored.Data == data)
            return Accept(stored.Version);
        // Must follow the check for a repeat, which still names the old version. With version 3
        // stored, v3 is accepted and becomes v4, while v2 with other data is a conflict.
        if (state.Text("version") != Name(stored.Version))
            return new JsonObject { ["conflict"] = Describe(stored) };
        call.Database.Run($"""
            UPDATE players SET private_version = {stored.Version + 1}, private_data = {data} WHERE id = {call.Player}
            """);
        return Accept(stored.Version + 1);
    }

    /// <summary>
    /// Takes the first row unchecked, so the player must have a row.
    /// </summary>
    private static (long Version, string? Data) Read(Call call) => call.Database.Rows(
        $"SELECT private_version, private_data FROM players WHERE id = {call.Player}",
        row => (row.Number(0), row.TextOrNull(1)))[0];

    private static JsonObject Accept(long version) =>
        new() { ["state"] = new JsonObject { ["version"] = Name(version) } };

    private static JsonObject Describe((long Version, string? Data) stored) => new()
    {
        ["version"] = Name(stored.Version),
        ["data"] = stored.Data is null ? new JsonObject() : JSON.Deserialise(stored.Data),
    };

    private static string Name(long version) =>
        version == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"v{version}");
}

namespace CrumbClub.ClubServer;

/// <summary>Remembers on which devices an account was played, to find it again from there.</summary>
internal sealed class Devices(Players players)
{
    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/device/set", Access.Player, Set);
        // Accepted and ignored: desktops get no push notifications.
        endpoints.Add("/device/register/apn", Access.Player, _ => []);
        endpoints.Add("/user/v1/device/find", Access.Game, Find);
    }

    private static JsonObject Set(Call call)
    {
        Limits.CheckThings(call.Database.Number($"SELECT count(*) FROM devices WHERE player = {call.Player}"), "devices");
        call.Database.Run($"""
            INSERT OR IGNORE INTO devices (type, identifier, player)
            VALUES ({call.Text("device_id_type")}, {call.Text("device_identifier")}, {call.Player})
            """);
        return [];
    }

    private JsonObject Find(Call call)
    {
        var device = call.Object("device");
        var found = call.Database.Rows(
            $"""
            SELECT player FROM devices WHERE type = {device.Text("type")} AND identifier = {device.Text("id")}
            LIMIT {Limits.MostOnDevice}
            """,
            row => row.Number(0));
        return new JsonObject
        {
            ["users"] = found.ConvertAll<object?>(player => players.Describe(call.Database, player)),
        };
    }
}

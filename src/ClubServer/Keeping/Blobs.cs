using System.Globalization;
using System.Security.Cryptography;
using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>Registers the ids of large files that players store in an external cloud, and their identity there.</summary>
internal sealed class Blobs
{
    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/aws/login", Access.Player, Identify);
        endpoints.Add("/blob/get_new", Access.Player, Reserve);
        endpoints.Add("/blob/get", Access.Player, Get);
        endpoints.Add("/blob/delete", Access.Player, Delete);
    }

    /// <summary>This club has no external cloud, so the credentials are placeholders.</summary>
    private static JsonObject Identify(Call call) => new()
    {
        ["aws_creds"] = new JsonObject
        {
            ["IdentityId"] = string.Create(CultureInfo.InvariantCulture, $"club:{call.Player}"),
            ["Token"] = RandomNumberGenerator.GetHexString(32, lowercase: true),
        },
        ["aws_role_arn"] = "club:player",
    };

    private static JsonObject Reserve(Call call)
    {
        Limits.CheckThings(call.Database.Number($"SELECT count(*) FROM blobs WHERE player = {call.Player}"), "blobs");
        return Describe(call.Player, call.Database.Number(
            $"INSERT INTO blobs (player, type) VALUES ({call.Player}, {call.Text("type")}) RETURNING id"));
    }

    private static JsonObject Get(Call call)
    {
        var type = call.Arguments.TextOr("type", "");
        var blobs = call.Database.Rows(
            $"SELECT id FROM blobs WHERE player = {call.Player} AND ({type} = '' OR type = {type}) ORDER BY id",
            row => (object?)Describe(call.Player, row.Number(0)));
        return new JsonObject { ["blobs"] = blobs };
    }

    /// <summary>Deletes all blobs of a type, or those with the given ids, except for the excluded ones.</summary>
    private static JsonObject Delete(Call call)
    {
        var ids = call.Arguments.ContainsKey("ids") ? JSON.Serialise(call.List("ids")) : null;
        var kept = call.Arguments.ContainsKey("excluded_ids") ? JSON.Serialise(call.List("excluded_ids")) : "[]";
        call.Database.Run($"""
            DELETE FROM blobs WHERE player = {call.Player} AND type = {call.Text("type")}
            AND ({ids} IS NULL OR id IN (SELECT value FROM json_each({ids})))
            AND id NOT IN (SELECT value FROM json_each({kept}))
            """);
        return [];
    }

    private static JsonObject Describe(long player, long id) => new()
    {
        ["path"] = string.Create(CultureInfo.InvariantCulture, $"{player}/{id}"),
        ["id"] = id,
    };
}

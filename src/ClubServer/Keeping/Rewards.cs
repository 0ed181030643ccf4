/*
 * Stores rewards as rows that one player's call creates and the receiving player's call claims by
 * guid. Create checks the receiver, the number of rewards waiting and the size of the item before
 * it inserts anything. Award marks the row as claimed and returns the stored item; the row stays,
 * which lets a second claim be told apart from an unknown guid.
 */
using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Rewards that wait for their player, who gets each once.</summary>
internal sealed class Rewards
{
    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/reward/create", Access.Player, Create);
        endpoints.Add("/reward/award", Access.Player, Award);
    }

    private static JsonObject Create(Call call)
    {
        var reward = call.Object("reward");
        if (!Players.Exists(call.Database, reward.Number("user")))
            throw new ClubException(Error.RewardNotValid, "There is no such player.");
        // Counts unclaimed rewards only, so claiming one makes room for another.
        Limits.CheckThings(
            call.Database.Number($"SELECT count(*) FROM rewards WHERE player = {reward.Number("user")} AND is_claimed = 0"), "rewards");
        var guid = Guid.NewGuid().ToString("N");
        var item = JSON.Serialise(new JsonObject
        {
            ["type"] = reward.Number("item"),
            ["amount"] = reward.Number("amount"),
            ["data"] = reward.GetValueOrDefault("data"),
        });
        // Checks the serialised text, because the free-form data can be of any size.
        Limits.Check(item);
        call.Database.Run($"INSERT INTO rewards (guid, player, item) VALUES ({guid}, {reward.Number("user")}, {item})");
        return new JsonObject { ["guid"] = guid };
    }

    private static JsonObject Award(Call call)
    {
        var guid = call.Text("guid");
        // Asking for the player as well means that another player's guid is answered like an
        // unknown one.
        var item = call.Database.Rows(
            $"SELECT item FROM rewards WHERE guid = {guid} AND player = {call.Player}", row => row.Text(0)).FirstOrDefault()
            ?? throw new ClubException(Error.RewardNotValid, "The player has no such reward.");
        // The condition on is_claimed makes test and claim one statement: of two calls for the
        // same guid, one changes a row and the other gets 0.
        if (call.Database.Change($"UPDATE rewards SET is_claimed = 1 WHERE guid = {guid} AND is_claimed = 0") == 0)
            throw new ClubException(Error.RewardAlreadyClaimed, "The player has had this reward.");
        return new JsonObject { ["items"] = new List<object?> { JSON.Deserialise(item) }, ["guid"] = guid };
    }
}

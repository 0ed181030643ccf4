namespace CrumbClub.ClubServer.Tests;

/// <summary>Somebody who is logged in.</summary>
internal sealed record TestPlayer(TestClub Club, long Id, string Token, string Session)
{
    public JsonObject Ask(string path, JsonObject? arguments = null) =>
        Club.Ask(path, new JsonObject(arguments ?? []) { ["session_id"] = Session });

    public List<JsonObject> Letters() =>
        [.. Ask("/inbox/v1.2/get", new() { ["platform"] = "android" }).List("user").Cast<JsonObject>()];

    /// <summary>The letters from other players or neighbours of one kind.</summary>
    public List<JsonObject> Letters(string kind) =>
        Letters().ConvertAll(letter => letter.Object("data")).FindAll(data => data.Text("kind") == kind);

    public JsonObject Write(long recipient, JsonObject content, int type = 100) => Ask(
        "/inbox/v1.1/send_message/user",
        new() { ["content"] = content, ["type"] = type, ["user_id"] = recipient, ["expiry_mins"] = 43_200 });
}

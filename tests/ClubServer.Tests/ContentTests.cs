using CrumbClub.Core;

namespace CrumbClub.ClubServer.Tests;

/// <summary>What the club sends must exist in the games that get it.</summary>
public sealed class ContentTests
{
    [Fact]
    public void GamesKnowEverythingThatTheClubSends()
    {
        var events = IdsIn("LimitedTimeEventDefinitionDatabase.json");
        var rewards = IdsIn("RewardDatabase.json");
        var items = IdsIn("ItemDatabase.json");
        var texts = Read(Path.Combine("strings", "BaseLocalisation", "strings_english.json"));
        var welcome = Content.Object("welcome");

        Assert.All(Content.Objects("parties"), party => Assert.Contains(party.Text("id"), events));
        Assert.All(welcome.List("letters").Cast<JsonObject>(), letter =>
        {
            var data = letter.Object("data");
            Assert.All([letter.Text("title"), letter.Text("body")], text => Assert.Contains(text, texts));
            if (data.Text("kind") == "reward")
                Assert.Contains(data.Text("reward"), rewards);
            if (letter.ContainsKey("party"))
                Assert.Contains(letter.Text("party"), events);
        });
        Assert.All(welcome.List("gifts"), gift => Assert.Contains((string)gift!, IdsIn("SocialGiftDatabase.json")));
        Assert.All(Content.Setting("game_settings").Text("friend_rewards").Split(','), id => Assert.Contains(id, rewards));
        Assert.All(Content.Objects("neighbours"), neighbour =>
            Assert.All(neighbour.Object("state").Object("ItemStarIds").Keys, item => Assert.Contains(item, items)));
    }

    private static HashSet<string> IdsIn(string database) =>
        [.. Read(Path.Combine("data", database)).List("m_definitions").Select(definition => ((JsonObject)definition!).Text("m_id"))];

    private static JsonObject Read(string file) =>
        (JsonObject)JSON.Deserialise(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "content", file)))!;
}

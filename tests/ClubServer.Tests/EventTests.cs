using System.Globalization;

namespace CrumbClub.ClubServer.Tests;

public sealed class EventTests
{
    [Fact]
    public void PartiesFollowTheCalendar()
    {
        using var club = new TestClub();
        var player = club.Join();
        var events = EventsOf(player, []);

        Assert.Equal([105843L, 105844, 105845, 105846, 105847, 105848, 105849, 105850, 105851, 205843, 205844], events.Select(IdOf));
        Assert.Equal(
            (1767268800, 1767528000, "event_reef"),
            (events[0].Number("start_time"), events[0].Number("end_time"), events[0].Object("data").Text("id")));
        Assert.Equal(1767571200, events[1].Number("start_time"));
        Assert.Equal("gacha_reef_5843", events[9].Object("data").Text("GachaID"));
        Assert.Equal(
            events.Select(IdOf),
            player.Ask("/inbox/v1.2/get").List("app").Select(letter => ((JsonObject)letter!).Number("event_id")));

        // Between two parties the last one is over.
        club.Clock.UtcNow = DateTime.UnixEpoch.AddSeconds(1767528000);
        Assert.Equal([105844L, 105845, 105846, 105847, 105848, 105849, 105850, 105851, 205844], EventsOf(player, []).Select(IdOf));
    }

    [Fact]
    public void AGameFetchesOnlyWhatChanged()
    {
        using var club = new TestClub();
        var player = club.Join();
        var hashes = EventsOf(player, []).ToDictionary(
            found => IdOf(found).ToString(CultureInfo.InvariantCulture), found => (object?)found.Text("hash"));
        hashes["105845"] = "of yesterday";
        hashes["7"] = "of an event that is over";

        Assert.Equal([105845L], player.Ask("/event/v1/hashes/valid", new() { ["hashes"] = hashes }).List("changed_hashes"));
        Assert.Equal([105845L], EventsOf(player, [105845]).Select(IdOf));
    }

    [Fact]
    public void AFileReplacesTheParties()
    {
        using var club = new TestClub(events: """
            [{"id": 5, "start_time": 1767311940, "end_time": 1767312005, "data": {"id": "event_snow"}}]
            """);
        var player = club.Join();
        Assert.Equal([5L], EventsOf(player, []).Select(IdOf));
        club.Clock.Advance(5);
        Assert.Empty(EventsOf(player, []));
    }

    [Fact]
    public void AnybodyMaySeeWhatIsHeld()
    {
        using var club = new TestClub();
        var hash = Online.RequestSignature.Sign(TestClub.Key, []);
        Assert.Equal([105843L, 205843], Listed("current", "{}"));
        Assert.Equal(105844, Listed("upcoming", "{}")[0]);
        Assert.Equal([105842L, 105843, 205842, 205843], Listed("between", """{"start_time":1767200000}"""));
        Assert.Equal([105843L, 205843], Listed("between", """{"start_time":9000000000000000000}"""));

        List<long> Listed(string list, string arguments) =>
            [.. club.Send($"/event/v1/{list}", arguments, TestClub.Nonce, hash).List("events").Select(found => IdOf((JsonObject)found!))];
    }

    private static List<JsonObject> EventsOf(TestPlayer player, List<object?> ids) =>
        [.. player.Ask("/event/v1/ids/get", new() { ["ids"] = ids }).List("events").Cast<JsonObject>()];

    private static long IdOf(JsonObject found) => found.Number("id");
}

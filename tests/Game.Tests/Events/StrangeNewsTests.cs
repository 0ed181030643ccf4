/*
 * Feeds the scheduler odd or extreme event data and checks what the managers make of it. Each test
 * boots the game, lets Hear put a single event in the schedule, and plays on so that the managers
 * can take it up. Hear gives each event the id 5, so only the start and end tell one from the
 * next.
 */
using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Events;

/// <summary>What the club tells of its parties may be nonsense; the clock of all events goes on.</summary>
public sealed class StrangeNewsTests : IDisposable
{
    private readonly BootedGame m_game = new();

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// A number in place of the list, or 1e30 copies, makes the whole bowl unreadable. Null
    /// entries, null ids and a negative count do not.
    /// </summary>
    [Theory]
    [InlineData("""{"GachaID":"box","EventEntries":5}""", false)]
    [InlineData("""{"GachaID":"box","EventEntries":[{"m_ID":"E","m_copies":1e30}]}""", false)]
    [InlineData("""{"GachaID":"box","EventEntries":[null,{"m_ID":null,"m_itemID":null,"m_copies":-1,"m_isEventDefinition":true}]}""", true)]
    [InlineData("""{"GachaID":"box","EventEntries":[{"m_ID":"E","m_itemID":"E","m_copies":2000000000,"m_oddsWeighting":1}]}""", true)]
    public void ABowlThatCannotBeReadIsLeftOut(string data, bool isReadable)
    {
        m_game.Boot();
        var now = (long)UtilTime.SecondsSinceEpoch;
        Hear(data, now, now + 60);
        m_game.Play(2);
        var events = LimitedTimeEventsManager.Instance!;
        Assert.Equal((isReadable, null), (events.LimitedTimeEventsGachaManager.CurrentEvent is not null, m_game.Stage.LastFault));
        // Whatever became of the event, the box must still give one item for one draw.
        var box = StoreManager.Instance!.GachaManager.MainGacha;
        Assert.True(box.CanGacha(1, isAd: true));
        Assert.Single(box.DoGacha(1, isFree: true)!);
    }

    [Theory]
    [InlineData("returns", true)]
    [InlineData("stays while the club prolongs it", true)]
    [InlineData("comes to the next party of the kind", false)]
    public void WhatWasDrawnIsGoneUntilThePartyEnds(string guest, bool isGone)
    {
        m_game.Boot();
        var start = Hear(seconds: 5);
        m_game.Play(1);
        // E has a single copy, so this draw uses it up.
        Assert.Equal("E", Assert.Single(StoreManager.Instance!.GachaManager.MainGacha.DoGacha(1, isFree: true)!).ID);
        // Without a start, Hear takes a new one from the clock, ten days later. The other guests
        // hear the same start with a later end, which makes it the same event prolonged.
        if (guest == "comes to the next party of the kind")
            start = null;
        if (guest != "stays while the club prolongs it")
            m_game.CloseAndReturn(start is null ? 864_000 : 0);
        Hear(seconds: 60, start);
        // Eight seconds go past the first end at 5, so the bowl is there only because of the news
        // just heard.
        m_game.Play(8);
        var box = StoreManager.Instance!.GachaManager.MainGacha;
        Assert.Equal((true, isGone), (box.IsEventGacha, !box.GachaPool.Keys.Any(static entry => entry.ID == "E")));

        static long? Hear(int seconds, long? start = null)
        {
            start ??= (long)UtilTime.SecondsSinceEpoch;
            StrangeNewsTests.Hear(
                """{"GachaID":"box","EventEntries":[{"m_ID":"E","m_setPercentageOdds":1,"m_copies":1,"m_isEventDefinition":true}]}""",
                start.Value, start.Value + seconds);
            return start;
        }
    }

    [Fact]
    public void TheShopTellsOfNoPartyBowlThatIsOver()
    {
        m_game.Boot();
        var bowls = LimitedTimeEventsManager.Instance!.LimitedTimeEventsGachaManager;
        List<bool> told = [];
        // Notes what a listener finds during the call: the event must be set before its start is
        // told and cleared before its end is.
        App.GameEventManager.OnCurrentGachaEventStarted += _ => told.Add(bowls.CurrentEvent is not null);
        App.GameEventManager.OnCurrentGachaEventEnded += _ => told.Add(bowls.CurrentEvent is not null);
        var now = (long)UtilTime.SecondsSinceEpoch;
        Hear("""{"GachaID":"box","EventEntries":[]}""", now, now + 3);
        m_game.Play(5);
        Assert.Equal([true, false], told);
    }

    /// <summary>
    /// Times at the limits of long must cause no fault, and a party that ends before it starts, or
    /// has yet to begin, is not held. The last case has fitting times and is turned down for its
    /// id.
    /// </summary>
    [Theory]
    [InlineData("event_lantern", long.MinValue, long.MaxValue, true)]
    [InlineData("event_lantern", long.MaxValue, long.MinValue, false)]
    [InlineData("event_lantern", long.MaxValue, long.MaxValue, false)]
    [InlineData("event_lantern", 0, long.MinValue, false)]
    [InlineData("daily_donuts", 0, long.MaxValue, false)]
    public void OnlyPartiesWithinTheCalendarAreHeld(string party, long start, long end, bool isHeld)
    {
        m_game.Boot();
        Hear($$"""{"id":"{{party}}"}""", start, end);
        var events = LimitedTimeEventsManager.Instance!;
        events.GetCurrentEvent(m_game.Stage.Clock.UtcNow);
        events.GetNextEvents(m_game.Stage.Clock.UtcNow);
        m_game.Play(1);
        Assert.Equal((isHeld, null), (events.CurrentEvent is not null, m_game.Stage.LastFault));
    }

    /// <summary>
    /// Only fills the schedule and starts nothing, so a test must play on or ask for the current
    /// event afterwards.
    /// </summary>
    private static void Hear(string data, long start, long end) =>
        LimitedTimeEventsManager.Instance!.LimitedTimeEventScheduler.Rebuild([Online.LimitedTimeEvent.CreateFromDataTree(new()
        {
            ["id"] = 5L,
            ["hash"] = "",
            ["data"] = JSON.Deserialise(data),
            ["type"] = 258L,
            ["start_time"] = start,
            ["end_time"] = end,
        })!]);
}

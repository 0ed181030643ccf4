using CrumbClub.Core;
using CrumbClub.Engine;
using static CrumbClub.Online.TimeService;

namespace CrumbClub.Online.Tests;

public sealed class TimeServiceTests : OnlineTest
{
    [Theory]
    [InlineData(5000, 4990.7, 9)]
    [InlineData(5000, 5004.6, -4)]
    public void TheOffsetIsInWholeSeconds(long server, double device, long offset)
    {
        var time = Open(("Time", "1.0")).GetService<TimeService>()!;
        Clock.UtcNow = DateTime.UnixEpoch.AddSeconds(device);
        Service.Answer("/time", $$$"""{"utc":{{{server}}}}""");
        time.Synchronise(false);

        Assert.Equal((offset, Reliability.TimeReliable), (time.LocalToServerOffsetRaw, time.ServerTimeReliability));
        Clock.UtcNow += TimeSpan.FromSeconds(60);
        Assert.Equal((long)(device + 60 + offset), time.ComputedCurrentServerTimeRaw);
    }

    [Fact]
    public async Task AnAnswerFromBeforeASleepSetsNoClock()
    {
        var time = Open(("Time", "1.0")).GetService<TimeService>()!;
        var answer = Service.Hold("/time");
        var heard = new TaskCompletionSource<bool>();
        time.Synchronised += (isGood, _) => heard.SetResult(isGood);
        time.Synchronise(false);
        Clock.UtcNow += TimeSpan.FromHours(8);
        answer.SetResult(FakeService.Json("""{"utc":5000}"""));
        Assert.False(await Run(heard.Task));
        Assert.Equal((Reliability.NoTime, 0), (time.ServerTimeReliability, time.LocalToServerOffsetRaw));
    }

    [Fact]
    public void WhateverHappensLowersTheTrustUntilTheServiceAnswersAgain()
    {
        var time = Open(("Time", "1.0")).GetService<TimeService>()!;
        foreach (var nonsense in (ReadOnlySpan<string>)["\"5000\"", "-5", "1767323045000"])
        {
            Service.Answer("/time", $$$"""{"utc":{{{nonsense}}}}""");
            time.Synchronise(false);
            Assert.Equal(Reliability.NoTime, time.ServerTimeReliability);
        }

        Service.Answer("/time", """{"utc":5000}""");
        time.Synchronise(false);
        Stage.Notices.Tell(WindowEventKind.Paused);
        Assert.Equal(Reliability.TimeUnreliableLostFocus, time.ServerTimeReliability);
        Stage.Notices.Tell(WindowEventKind.Resumed);
        Assert.Equal(Reliability.TimeReliable, time.ServerTimeReliability);
        _ = Service.NewPaths;
        time.Synchronise(false);
        Assert.Empty(Service.NewPaths);
        // Nobody gets to tomorrow by the calendar of the computer.
        Clock.Advance(3600);
        Assert.Equal(Reliability.TimeReliable, time.ServerTimeReliability);
        Clock.UtcNow += TimeSpan.FromDays(1);
        Assert.Equal(Reliability.TimeUnreliableLostFocus, time.ServerTimeReliability);
        time.Synchronise(false);
        Assert.Equal((Reliability.TimeReliable, 5000), (time.ServerTimeReliability, time.ComputedCurrentServerTimeRaw));
        _ = Service.NewPaths;

        Service.Fail("/time");
        NetworkState.Instance.SetNetworkState(NetworkState.Status.Offline);
        Assert.Equal(Reliability.TimeUnreliableDisconnected, time.ServerTimeReliability);
        NetworkState.Instance.SetNetworkState(NetworkState.Status.Online);
        Stage.Step();
        Assert.Equal(["/time"], Service.NewPaths);
        Assert.Equal((Reliability.TimeUnreliableDisconnected, 5000), (time.ServerTimeReliability, time.LastServerTimeRaw));
    }
}

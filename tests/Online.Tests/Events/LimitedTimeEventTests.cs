using CrumbClub.Core;

namespace CrumbClub.Online.Tests;

public sealed class LimitedTimeEventTests
{
    [Fact]
    public void AnEventIsWrittenAsItWasRead()
    {
        const string json = """{"id":7,"hash":"h","data":{"id":"party"},"type":258,"start_time":60,"end_time":120,"leaderboards":[{"id":1,"name":"b"}],"rewards":[{"lb_min_rank":1,"items":[{"type":2,"amount":3,"data":null}]}]}""";
        var party = LimitedTimeEvent.CreateFromDataTree(Json.Tree(json))!;
        Assert.Equal(json, JSON.Serialise(party.GenerateDataTree()));
        Assert.Equal(DateTime.UnixEpoch.AddMinutes(2), party.EndTime);
    }

    [Fact]
    public void WhatIsMissingOrOddDoesNoHarm()
    {
        var bare = LimitedTimeEvent.CreateFromDataTree(Json.Tree("""{"id":7,"hash":"h","data":{},"type":5,"end_time":9000000000000000000,"leaderboards":[{"id":1}],"rewards":[5,{}]}"""))!;
        Assert.Equal((LimitedTimeEvent.LTEType.Unknown, 9999), (bare.Type, bare.EndTime.Year));
        Assert.Empty(bare.Leaderboards!);
        Assert.Empty(Assert.Single(bare.Rewards!).Items);
        Assert.Null(LimitedTimeEvent.CreateFromDataTree(Json.Tree("""{"id":"7","hash":"h","data":{},"type":258}""")));
    }
}

using System.Text.RegularExpressions;
using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

[Collection("Engine log")]
public sealed class LogTests : IDisposable
{
    private readonly Action<LogChannel, string> m_output = EngineLog.Output;
    private readonly List<(LogChannel Channel, string Line)> m_lines = [];

    public LogTests() => EngineLog.Output = (channel, line) => m_lines.Add((channel, line));

    public void Dispose()
    {
        EngineLog.Output = m_output;
        EngineLog.ShowsColourTags = false;
    }

    [Fact]
    public void ACategoryWritesItsLevelsEachToItsChannel()
    {
        var id = ConsoleLog.CreateCategory("Kitchen");
        Log.Verbose(id, "dropped");
        Log.Info(id, "{0} of {1:X2}", "cat", 10);
        Log.Warning(id, "braces {0} stay }");
        Log.Exception(id, "{0} {1}", "too few");

        Assert.False(Log.CanLog(LogLevel.Verbose, id));
        Assert.Equal([LogChannel.Information, LogChannel.Warning, LogChannel.Error], m_lines.Select(line => line.Channel));
        Assert.Matches(@"^\[Kitchen\]<\d\d:\d\d:\d\d\.\d{3}> cat of 0A$", m_lines[0].Line);
        Assert.EndsWith("> braces {0} stay }", m_lines[1].Line);
        Assert.EndsWith("> {0} {1}", m_lines[2].Line);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void UnregisteredCategoriesAreSilent(int id)
    {
        Log.Error(id, "nobody hears {0}", 1);
        Assert.False(Log.CanLog(LogLevel.All, id));
        Assert.Empty(m_lines);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheAuthoredConfigurationWinsWhicheverSideComesFirst(bool authoredFirst)
    {
        var name = "Authored" + authoredFirst;
        var authored = new ConsoleLogConfig(name, includeTimestamp: false, LogLevel.All, placeHolder: false);
        if (authoredFirst)
            Log.CreateOrGetCategoryWithLogger<ConsoleLogger>(authored);
        var id = ConsoleLog.CreateCategory(name);
        if (!authoredFirst)
            Assert.Equal(id, Log.CreateOrGetCategoryWithLogger<ConsoleLogger>(authored));

        Log.Verbose(id, "once");
        Assert.Equal((LogChannel.Information, $"[{name}] once"), Assert.Single(m_lines));
    }

    [Fact]
    public void AStopwatchTellsHowLongABlockTook()
    {
        using (new StopwatchLog("Baking", ConsoleLog.CreateCategory("Oven", LogLevel.All)))
        {
        }
        Assert.Matches(@"\[Oven\]<.*> Baking took [\dE.-]+s$", Assert.Single(m_lines).Line);
    }

    [Fact]
    public void ColourTagsShowOnlyWhereTheyAreUnderstood()
    {
        EngineLog.ShowsColourTags = true;
        Log.Info(ConsoleLog.CreateCategory("Tinted", new Colour(1f, 0.5f, 0f)), "meow");
        Assert.Matches(new Regex("^<color=#FF7F00FF>.* meow</color>$"), Assert.Single(m_lines).Line);
    }
}

using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void TheLastFileIsKeptAtAStartAndAtTheLimit()
    {
        using (var first = new LogFile(m_folder))
            first.Write(LogChannel.Error, "yesterday");
        using (var second = new LogFile(m_folder, limit: 20))
        {
            Assert.Equal(["ERROR yesterday"], File.ReadAllLines(Path.Combine(m_folder, "game.old.log")));
            second.Write(LogChannel.Information, "a line beyond the limit");
            second.Write(LogChannel.Information, "short");
        }

        Assert.Equal(["short"], File.ReadAllLines(Path.Combine(m_folder, "game.log")));
        Assert.Equal(["a line beyond the limit"], File.ReadAllLines(Path.Combine(m_folder, "game.old.log")));
    }

    [Fact]
    public void AFolderThatCannotBeWrittenStopsNobody()
    {
        using var log = new LogFile(Path.Combine(m_folder, "missing"));
        log.Write(LogChannel.Error, "nowhere");
    }
}

/*
 * Checks the loading of sound banks from a folder and the reuse of file streams within one bank.
 * Both tests write small files into a temporary folder; the first plays a sound through Sounds,
 * the second opens and closes streams directly.
 */
using CrumbClub.Engine;

namespace CrumbClub.Services.Tests;

public sealed class StreamingAssetsAudioBankLoaderTests : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("banks");
    private readonly Sounds m_output = new();

    public void Dispose() => m_folder.Delete(true);

    [Fact]
    public void BanksCanBeHeardUntilTheyAreUnloadedAndABrokenOneDoesNoHarm()
    {
        var loader = new StreamingAssetsAudioBankLoader(m_output);
        Assert.False(loader.HasBanksLoaded);
        var cat = Write("cat.json", """{ "purr": { "loops": true, "layers": [{ "level": [[0, 1], [1, 1]] }] } }""");
        // This JSON stops after the colon. LoadFolder has to pass over it and still load cat.json,
        // whose sound is then called "cat/purr".
        Write("broken.json", """{ "purr": """);
        loader.LoadFolder(m_folder.FullName);

        Assert.True(loader.HasBanksLoaded);
        Assert.True(m_output.PlayLooping("cat/purr").IsPlaying);

        loader.Unload("never/loaded.json");
        loader.Unload(cat);
        Assert.False(m_output.PlayLooping("cat/purr").IsPlaying);
    }

    [Fact]
    public void ABankKeepsEightStreamsAndRewindsThem()
    {
        using var bank = new AudioBankDataStream(Write("food.json", "0123456789"));
        // All nine are open at once, so they are nine separate streams. When closed, eight are
        // kept and the ninth is disposed.
        var streams = Enumerable.Range(0, 9).Select(_ => bank.Open()).ToList();
        foreach (var stream in streams)
        {
            stream.ReadByte();
            bank.Close(stream);
        }

        Assert.Equal(8, streams.Count(stream => stream.CanRead));
        Assert.Same(streams[0], bank.Open());
        // One byte was read before closing, so '0' again proves the rewind.
        Assert.Equal('0', streams[0].ReadByte());
        streams[0].Dispose();
    }

    private string Write(string name, string text)
    {
        var path = Path.Combine(m_folder.FullName, name);
        File.WriteAllText(path, text);
        return path;
    }
}

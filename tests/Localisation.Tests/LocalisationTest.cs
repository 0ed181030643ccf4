using System.Text.Json;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

// Tests move the save folder and listen to the log, of which there is one each.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace CrumbClub.Localisation.Tests;

/// <summary>A running game with an empty save folder on a device that speaks german.</summary>
public abstract class LocalisationTest : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("localisation");
    private readonly Action<LogChannel, string> m_output = EngineLog.Output;

    protected LocalisationTest()
    {
        DefaultSave.Restart(m_folder.FullName);
        EngineLog.Output = (_, line) => Logged.Add(line);
        Stage = new Stage(new ManualClock(DateTime.UnixEpoch), new Random(1));
        Manager = new SceneObject("Texts").Add<GermanDevice>();
    }

    protected Stage Stage { get; }

    protected LocalisationManager Manager { get; }

    protected List<string> Logged { get; } = [];

    public void Dispose()
    {
        Stage.Dispose();
        EngineLog.Output = m_output;
        DefaultSave.Restart(Path.GetTempPath());
        m_folder.Delete(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Drops what the game has in memory and not on the disk.</summary>
    protected void ForgetUnsaved() => DefaultSave.Restart(m_folder.FullName);

    /// <summary>A family of tables with one text in each of its languages.</summary>
    protected LocalisationDynamicManifest Tables(string key, int order, params string[] languages)
    {
        var folder = m_folder.CreateSubdirectory("tables" + order);
        foreach (var language in languages)
        {
            var table = new Dictionary<string, string> { [key] = $"{key} in {language}" };
            File.WriteAllText(Path.Combine(folder.FullName, $"strings_{language}.json"), JsonSerializer.Serialize(table));
        }
        var manifest = new LocalisationDynamicManifest("tables" + order, order, languages);
        manifest.Initialise(new StringTableFolder(folder.FullName));
        return manifest;
    }

    private sealed class GermanDevice : LocalisationManager
    {
        public override string GetSystemLocale() => "german";
    }
}

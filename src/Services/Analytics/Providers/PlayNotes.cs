using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Keeps events in a file on the player's own machine, a line of JSON each. They go nowhere else.</summary>
public sealed class PlayNotes(string folder) : ICloudAnalytics, IDisposable
{
    public const string FileName = "play-notes.jsonl";

    private readonly LogFile m_file = new(folder, FileName, goesOn: true);

    public void ResumeSession()
    {
    }

    public void PauseSession()
    {
    }

    public void RecordEvent(string name, Dictionary<string, double> metrics, Dictionary<string, string> attributes) =>
        m_file.Write(LogChannel.Information, JSON.Serialise(new Dictionary<string, object?>
        {
            ["time"] = Stage.Current.Clock.UtcNow.ToString("O", CultureInfo.InvariantCulture),
            ["name"] = name,
            ["metrics"] = metrics,
            ["attributes"] = attributes,
        }));

    public void Dispose() => m_file.Dispose();
}

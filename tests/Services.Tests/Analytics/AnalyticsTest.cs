using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Services.Tests;

/// <summary>A game that notes how it is played, with a clock that the test moves.</summary>
public abstract class AnalyticsTest : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("notes").FullName;
    private Stage m_stage = null!;
    private bool m_isInSave;

    protected AnalyticsTest() => Open();

    protected ManualClock Clock { get; } = new(new DateTime(2024, 3, 7, 14, 5, 9, DateTimeKind.Utc));

    protected string Folder => m_folder;

    protected static Analytics Hub => Analytics.Instance;

    protected RecordingProvider Sent { get; private set; } = null!;

    protected List<AnalyticsSession.State> States { get; } = [];

    public virtual void Dispose()
    {
        m_stage.Dispose();
        Directory.Delete(m_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Tell(WindowEventKind notice) => m_stage.Notices.Tell(notice);

    /// <summary>Lets the game run as it does while somebody plays.</summary>
    protected void Play(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            Clock.Advance(1);
            m_stage.Step();
        }
    }

    /// <summary>Goes on with another run, whose notes keep their numbers in the save.</summary>
    protected void KeepNumbersInSave()
    {
        m_isInSave = true;
        Restart();
    }

    protected void Quit() => m_stage.Notices.Quit();

    protected void Restart()
    {
        m_stage.Dispose();
        Open();
    }

    private void Open()
    {
        DefaultSave.Restart(m_folder);
        m_stage = new Stage(Clock, new Random(1));
        if (m_isInSave)
            new SceneObject("Notes").Add<KVSAnalyticsStorage>().Object.Add<Analytics>();
        Sent = new RecordingProvider();
        Hub.Providers.Add(Sent);
        Hub.SessionStateChanged += States.Add;
    }
}

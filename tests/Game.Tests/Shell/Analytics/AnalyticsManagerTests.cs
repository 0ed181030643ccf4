using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class AnalyticsManagerTests : IDisposable
{
    private readonly BootedGame m_game = new();
    private readonly Recorder m_notes = new();

    public AnalyticsManagerTests()
    {
        m_game.Opened = () => Analytics.Instance.Providers.Add(new CloudAnalyticsProvider(m_notes));
        m_game.Opened();
        m_game.Boot();
    }

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void EachStartTellsWhatItWas()
    {
        Assert.Equal(["Session Start", "Load", "Level Start", "User Info"], m_notes.Names);
        Assert.Equal(("True", "Initial"), (m_notes["Session Start"].Texts["Coldboot"], m_notes["Load"].Texts["loadDetail"]));
        Assert.True(m_notes["Session Start"].Numbers.ContainsKey("Boottime"));

        m_notes.Events.Clear();
        m_game.CloseAndReturn(secondsLater: 30);
        Assert.Equal(["Load", "User Info"], m_notes.Names);
        Assert.Equal("Subsequent", m_notes["Load"].Texts["loadDetail"]);
    }

    [Fact]
    public void AnotherSavedGameIsNotedOnceOnly()
    {
        using var other = new MemoryStream();
        DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(other));
        m_game.Boot(other.ToArray());
        m_notes.Events.Clear();
        m_game.Stage.Notices.Tell(WindowEventKind.Paused);
        m_game.Clock.Advance(61);
        m_game.Stage.Notices.Tell(WindowEventKind.Resumed);
        Assert.Single(m_notes.Names, "Session Start");
    }

    [Fact]
    public void CurrenciesAndFightsAreNotedWithWhatTheyMeant()
    {
        m_notes.Events.Clear();
        var notes = App.AnalyticsManager;
        notes.OnCurrencySource(CurrencyType.Premium, 50, 100, "gift");
        notes.OnCurrencySource(CurrencyType.Soft, 50, 100, "gift");
        notes.OnCurrencySink(CurrencyType.Soft, 50, 100, "hat");
        notes.OnCurrencySink(CurrencyType.Prestige, 10, 40, "hat");
        Assert.Equal(["Currency Gained", "Currency Spent"], m_notes.Names);
        Assert.Equal((50, 150), (m_notes["Currency Gained"].Numbers["Amount"], m_notes["Currency Gained"].Numbers["Balance"]));
        Assert.Equal("Prestige", m_notes["Currency Spent"].Texts["CurrencyType"]);

        var progress = ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression;
        progress.NbMissionCompletedThisLevel = 2;
        App.GameEventManager.BossStarted(null!);
        for (var tap = 0; tap < 3; tap++)
            App.GameEventManager.PlayerClicked(Vector2.Zero);
        App.GameEventManager.PlayerClicked(null);
        App.GameEventManager.BossEnded(BossResult.Won);
        App.GameEventManager.PlayerClicked(Vector2.Zero);
        var end = m_notes["Level End"].Numbers;
        Assert.Equal((1, 3, 2, 0), (end["success"], end["tapCount"], end["chefMissioncompleted"], progress.NbMissionCompletedThisLevel));
    }

    private sealed class Recorder : ICloudAnalytics
    {
        public List<(string Name, Dictionary<string, double> Numbers, Dictionary<string, string> Texts)> Events { get; } = [];

        public IEnumerable<string> Names => Events.Select(static note => note.Name);

        public (string Name, Dictionary<string, double> Numbers, Dictionary<string, string> Texts) this[string name] =>
            Events.Find(note => note.Name == name);

        public void ResumeSession()
        {
        }

        public void PauseSession()
        {
        }

        public void RecordEvent(string name, Dictionary<string, double> metrics, Dictionary<string, string> attributes) =>
            Events.Add((name, metrics, attributes));
    }
}

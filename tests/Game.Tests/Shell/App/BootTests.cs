using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

public sealed class BootTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));
    private readonly Stage m_stage;
    private readonly App m_app;
    private readonly List<string> m_steps = [];

    public BootTests()
    {
        DefaultSave.Restart(m_folder);
        m_stage = new Stage(m_clock, new Random(7));
        m_app = new SceneObject("App").Add<App>();
        m_app.Scenes = [];
        AlertView.CreatePlatform = static () => new AlertViewPlatform_Stub();
    }

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    private static double Gems => Wallet.GetCurrency(CurrencyType.Premium).Value;

    public void Dispose()
    {
        m_stage.Dispose();
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void TheBarTellsEachStepAndWaitsForTheConnection()
    {
        Action<SceneObject> build = static _ => { };
        m_app.ManagersToLoad = [("A", Listen), ("B", build), ("C", build)];
        m_app.Begin();
        PlayUntil(() => m_steps.Count == 2);
        Play(1);
        Assert.Equal(["A 0.125", "B 0.25"], m_steps);
        App.GameStateManager.HasConnection = true;
        PlayUntil(() => !m_app.IsBooting);
        Assert.Equal(
            "A 0.125, B 0.25, C 0.375, BootFaultReportManager 0.375, RemoteConfigQuery 0.5, LTEInitialization 0.625, "
            + "BootIsLoadingOrUnloadingScene 0.75",
            string.Join(", ", m_steps));

        void Listen(SceneObject root) => App.GameEventManager.OnAppLoadProgress += (step, share) =>
        {
            m_steps.Add(string.Create(CultureInfo.InvariantCulture, $"{step} {share}"));
            App.GameStateManager.HasConnection = m_steps.Count != 2;
        };
    }

    [Fact]
    public void AnotherSavedGameTakesOverAndABrokenOneDoesNot()
    {
        Boot(null);
        Assert.True(App.GameStateManager is { IsPlaying: true, IsPaused: false });
        Wallet.AddCurrency(CurrencyType.Premium, 30, save: true, updateUI: false);
        using var other = new MemoryStream();
        DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(other));
        Wallet.AddCurrency(CurrencyType.Premium, 12, save: true, updateUI: false);
        var oldEvents = App.GameEventManager;

        Boot([1, 2, 3, 4, 5, 6, 7, 8, 9]);
        Assert.Equal(42, Gems);
        Assert.Same(oldEvents, App.GameEventManager);

        Boot(other.ToArray());
        Assert.Equal(30, Gems);
        Assert.NotSame(oldEvents, App.GameEventManager);
        Assert.NotNull(ClickerEngine.Instance);
        var worlds = new List<WorldProgressionManager>();
        m_stage.FindAll(worlds);
        Assert.Single(worlds);
    }

    [Fact]
    public void TimeAwayIsPaidOnceAndLosingFocusPaysNothing()
    {
        Boot(null);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 20;
        ClickerEngine.Instance!.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[0]);
        var returns = 0;
        App.GameEventManager.OnAppResumedTime += (time, _, _) => returns += time > TimeSpan.FromMinutes(50) ? 1 : 0;

        m_stage.Notices.Tell(WindowEventKind.FocusLost);
        m_stage.Notices.Tell(WindowEventKind.FocusGained);
        m_stage.Notices.Tell(WindowEventKind.Paused);
        m_clock.Advance(3600);
        m_stage.Step();
        m_stage.Notices.Tell(WindowEventKind.Resumed);
        Play(1);
        Assert.Equal(1, returns);

        m_clock.Advance(3600);
        Play(1);
        Assert.Equal(2, returns);
    }

    private void Boot(byte[]? bytes)
    {
        m_app.Begin(bytes);
        PlayUntil(() => !m_app.IsBooting);
    }

    private void PlayUntil(Func<bool> isReached)
    {
        for (var frame = 0; frame < 900; frame++)
        {
            Play(1 / 30.0);
            if (isReached())
                return;
        }

        Assert.Fail("It takes too long.");
    }

    private void Play(double seconds)
    {
        for (var played = 0.0; played < seconds; played += 1 / 30.0)
        {
            m_clock.Advance(1 / 30.0);
            m_stage.Step();
        }
    }
}

using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

public sealed class BootTests : IDisposable
{
    private readonly BootedGame m_game = new();
    private readonly List<string> m_steps = [];

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void TheBarTellsEachStepAndWaitsForTheConnection()
    {
        Action<SceneObject> build = static _ => { };
        m_game.App.ManagersToLoad = [("A", Listen), ("B", build), ("C", build)];
        m_game.App.Begin();
        m_game.PlayUntil(() => m_steps.Count == 2);
        m_game.Play(1);
        Assert.Equal(["A 0.125", "B 0.25"], m_steps);
        App.GameStateManager.HasConnection = true;
        m_game.PlayUntil(() => !m_game.App.IsBooting);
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
        m_game.Boot();
        Assert.True(App.GameStateManager is { IsPlaying: true, IsPaused: false });
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: true, updateUI: false);
        using var other = new MemoryStream();
        DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(other));
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 12, save: true, updateUI: false);
        var oldEvents = App.GameEventManager;

        m_game.Boot([1, 2, 3, 4, 5, 6, 7, 8, 9]);
        Assert.Equal(42, BootedGame.Gems);
        Assert.Same(oldEvents, App.GameEventManager);

        m_game.Boot(other.ToArray());
        Assert.Equal(30, BootedGame.Gems);
        Assert.NotSame(oldEvents, App.GameEventManager);
        Assert.NotNull(ClickerEngine.Instance);
        var worlds = new List<WorldProgressionManager>();
        m_game.Stage.FindAll(worlds);
        Assert.Single(worlds);
    }

    [Fact]
    public void TimeAwayIsPaidOnceAndLosingFocusPaysNothing()
    {
        m_game.Boot();
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 20;
        ClickerEngine.Instance!.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[0]);
        var returns = 0;
        App.GameEventManager.OnAppResumedTime += (time, _, _) => returns += time > TimeSpan.FromMinutes(50) ? 1 : 0;

        m_game.Stage.Notices.Tell(WindowEventKind.FocusLost);
        m_game.Stage.Notices.Tell(WindowEventKind.FocusGained);
        m_game.Stage.Notices.Tell(WindowEventKind.Paused);
        m_game.Clock.Advance(3600);
        m_game.Stage.Step();
        m_game.Stage.Notices.Tell(WindowEventKind.Resumed);
        m_game.Play(1);
        Assert.Equal(1, returns);

        m_game.Clock.Advance(3600);
        m_game.Play(1);
        Assert.Equal(2, returns);
    }
}

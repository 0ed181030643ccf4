using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game;

/// <summary>A game without a window, whose time moves only when a test says so.</summary>
internal sealed class TestGame : IDisposable
{
    private readonly SceneObject m_managers;
    private readonly string m_saveFolder;
    private readonly bool m_isTemporary;

    /// <summary>Starts on an empty save, or on what an earlier run left in a folder.</summary>
    public TestGame(string? saveFolder = null)
    {
        m_isTemporary = saveFolder is null;
        m_saveFolder = saveFolder ?? Directory.CreateTempSubdirectory("save").FullName;
        DefaultSave.Restart(m_saveFolder);
        Stage = new Stage(Clock, new Random(7));
        m_managers = new SceneObject("Managers");
        Add<App>();
        Add<ModeManager>();
        Profile = Add<ProfileManager>();
        App.GameStateManager.ChangeGameState(GameState.Playing);
        App.GameStateManager.ModeChangePauseGame(false);
    }

    public ManualClock Clock { get; } = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));

    public Stage Stage { get; }

    public ProfileManager Profile { get; }

    public Wallet Wallet => Profile.Wallet;

    public T Add<T>() where T : Component, new() => m_managers.Add<T>();

    /// <summary>Adds every manager of the game that isn't there yet.</summary>
    public void AddAllManagers()
    {
        foreach (var (name, build) in ManagerList.All)
        {
            var isThere = name is nameof(ProfileManager) or nameof(ModeManager)
                || (name == nameof(VisualDatabasesManager) && VisualDatabasesManager.Instance != null);
            if (!isThere)
                ManagerList.Create(name, build, m_managers);
        }
    }

    public void Play(double seconds)
    {
        for (var played = 0.0; played < seconds; played += 1 / 30.0)
        {
            Clock.Advance(1 / 30.0);
            Stage.Step();
        }
    }

    public void Dispose()
    {
        Stage.Dispose();
        if (m_isTemporary)
            Directory.Delete(m_saveFolder, recursive: true);
    }
}

using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.Game.Shell;

/// <summary>The running game: gives access to the event buses and managers that every boot creates anew.</summary>
public sealed partial class App : SingletonInstance<App>
{
    private readonly Lazy<DefinitionManager> m_definitionManager =
        Ahead.Make(static () => new DefinitionManager(DefinitionManager.Folder));
    private GameEventManager m_gameEventManager = new();
    private UIEventManager m_uiEventManager = new();
    private AnalyticsManager m_analyticsManager = new();
    private GameStateManager m_gameStateManager = new();

    public static GameEventManager GameEventManager => Running.m_gameEventManager;

    public static UIEventManager UIEventManager => Running.m_uiEventManager;

    public static AnalyticsManager AnalyticsManager => Running.m_analyticsManager;

    public static GameStateManager GameStateManager => Running.m_gameStateManager;

    public static DefinitionManager DefinitionManager => Running.m_definitionManager.Value;

    protected override void OnWake()
    {
        // Numbers and dates look alike on every machine, unless a language's own rules are asked for.
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
    }

    private static App Running => Instance ?? throw new InvalidOperationException("The game isn't running.");

    // New event buses have none of the previous game's listeners.
    private void CreateManagers()
    {
        m_gameEventManager = new();
        m_uiEventManager = new();
        m_analyticsManager.Dispose();
        m_analyticsManager = new(m_gameEventManager);
        m_gameStateManager = new() { IsMinimised = m_gameStateManager.IsMinimised };
    }
}

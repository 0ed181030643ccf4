using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

// A start that fails says so, and leaves the saved game as it was.
public sealed partial class App
{
    private static readonly SceneName[] s_kitchen = [SceneName.GameVisuals, SceneName.Game, SceneName.BottomBar];

    private IEnumerator Boot(byte[]? cloudData, Sequence? earlier)
    {
        // Two starts share one load screen, and one word for whether it went well.
        if (earlier is { IsRunning: true })
            yield return earlier;
        yield return StartSequence(LoadApp(cloudData));
        if (m_isBooting)
            GiveUpStarting();
    }

    /// <summary>A manager that woke only by half would play on with half of the player's things, and save that.</summary>
    private SceneObject CreateWhole(string name, Action<SceneObject> build)
    {
        var earlierFault = Stage.LastFault;
        var manager = ManagerList.Create(name, build, Object);
        return ReferenceEquals(Stage.LastFault, earlierFault)
            ? manager
            : throw new InvalidOperationException($"{name} can't start.", Stage.LastFault);
    }

    /// <summary>Other screens can be missed for an evening; without these there is nothing to play.</summary>
    private void RequireKitchen(SceneStateManager screens)
    {
        foreach (var scene in s_kitchen)
        {
            if (screens.GetScene(scene) is not null && !screens.IsSceneLoaded(scene))
                throw new InvalidOperationException($"The screen {scene} can't be opened.", Stage.LastFault);
        }
    }

    private void GiveUpStarting()
    {
        FaultReportManager.ReportFault($"The game couldn't start: {Stage.LastFault}");
        m_loadScreen?.Get<AppLoadUI>()?.ShowFailure();
        // Nothing is saved in this state.
        if (!m_gameStateManager.IsLoading)
            m_gameStateManager.ChangeGameState(GameState.Loading);
    }
}

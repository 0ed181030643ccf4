using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

// A start that fails says so, and leaves the saved game as it was.
public sealed partial class App
{
    private static readonly SceneName[] s_kitchen = [SceneName.GameVisuals, SceneName.Game, SceneName.BottomBar];

    private IEnumerator Boot(byte[]? cloudData, Sequence? earlier)
    {
        // Boots run one after the other, as they share the load screen and m_isBooting, which tells of a failure.
        if (earlier is { IsRunning: true })
            yield return earlier;
        yield return StartSequence(LoadApp(cloudData));
        if (m_isBooting)
            GiveUpStarting();
    }

    /// <summary>Fails the boot if a manager throws while it wakes: half initialised, it would save an incomplete profile.</summary>
    private SceneObject CreateWhole(string name, Action<SceneObject> build)
    {
        var earlierFault = Stage.LastFault;
        var manager = ManagerList.Create(name, build, Object);
        return ReferenceEquals(Stage.LastFault, earlierFault)
            ? manager
            : throw new InvalidOperationException($"{name} can't start.", Stage.LastFault);
    }

    /// <summary>Fails the boot if a screen is missing that the game can't be played without.</summary>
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

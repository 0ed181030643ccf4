using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

/// <summary>Opens the developers' screen when F2 is pressed. Players' games have none.</summary>
public sealed class DebugScreenOpener : Component
{
    private const Key c_key = Key.F2;

    protected override void OnUpdate()
    {
        if (Stage.Input.WasPressed(c_key) && App.GameStateManager.IsPlaying && !TutorialManager.IsInSequence)
            SceneStateManager.Instance?.Load(SceneName.Debug);
    }
}

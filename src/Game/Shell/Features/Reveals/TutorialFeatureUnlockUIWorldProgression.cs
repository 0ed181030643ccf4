using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Things that appear with the player's progress.</summary>
public sealed class TutorialFeatureUnlockUIWorldProgression : TutorialFeatureUnlockUI
{
    public List<SceneObject> HiddenObjects { get; } = [];

    protected override void SetLockState(bool previouslyLocked)
    {
        foreach (var hidden in HiddenObjects)
            hidden.SetActive(IsFeatureUnlocked);
    }
}

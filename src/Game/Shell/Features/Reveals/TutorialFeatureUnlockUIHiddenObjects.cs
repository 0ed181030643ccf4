/*
 * Shows a list of objects while the feature is open and hides them otherwise, if asked only after
 * a running lesson.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Things that appear with a feature.</summary>
public sealed class TutorialFeatureUnlockUIHiddenObjects : TutorialFeatureUnlockUI
{
    /// <summary>Told whenever they are shown or hidden.</summary>
    public event Action<bool>? OnObjectShown;

    public List<SceneObject> HiddenObjects { get; } = [];

    public bool WaitForTutorialSequenceToFinish { get; set; }

    protected override void SetLockState(bool previouslyLocked)
    {
        if (WaitForTutorialSequenceToFinish)
            AfterLesson(ToggleObjects);
        else
            ToggleObjects();
    }

    private void ToggleObjects()
    {
        // Reads the state when it runs, so after a wait the current one counts. Listeners are told
        // once the whole list is switched.
        foreach (var hidden in HiddenObjects)
            hidden.SetActive(IsFeatureUnlocked);
        OnObjectShown?.Invoke(IsFeatureUnlocked);
    }
}

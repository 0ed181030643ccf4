using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public Action<double>? OnTimeUpdated;
    public void TimeUpdated(double time) => OnTimeUpdated?.Invoke(time);

    public Action<Mission>? OnMissionCompleted;
    public void MissionCompleted(Mission mission) => OnMissionCompleted?.Invoke(mission);

    public Action<Mission>? OnMissionClaimed;
    public void MissionClaimed(Mission mission) => OnMissionClaimed?.Invoke(mission);

    public Action<bool>? OnAutoClickerStateChanged;
    public void AutoClickerStateChanged(bool active) => OnAutoClickerStateChanged?.Invoke(active);

    public Action<FeatureID, FeatureState>? OnFeatureLockUpdated;
    public void FeatureLockUpdated(FeatureID feature, FeatureState state) =>
        OnFeatureLockUpdated?.Invoke(feature, state);

    public Action<TutorialDialogue>? OnShowTutorialDialogue;
    public void ShowTutorialDialogue(TutorialDialogue tutorialDialogue) =>
        OnShowTutorialDialogue?.Invoke(tutorialDialogue);

    public Action<bool>? OnHideTutorialDialogue;
    public void HideTutorialDialogue(bool keepBacking) => OnHideTutorialDialogue?.Invoke(keepBacking);

    public Action? OnTutorialDialogueContinue;
    public void TutorialDialogueContinue() => OnTutorialDialogueContinue?.Invoke();
}

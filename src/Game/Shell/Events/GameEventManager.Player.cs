using CrumbClub.Game.Events;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<double>? OnTimeUpdated;
    public void TimeUpdated(double time) => OnTimeUpdated?.Invoke(time);

    public event Action<Mission>? OnMissionCompleted;
    public void MissionCompleted(Mission mission) => OnMissionCompleted?.Invoke(mission);

    public event Action<Mission>? OnMissionClaimed;
    public void MissionClaimed(Mission mission) => OnMissionClaimed?.Invoke(mission);

    public event Action<bool>? OnAutoClickerStateChanged;
    public void AutoClickerStateChanged(bool active) => OnAutoClickerStateChanged?.Invoke(active);

    public event Action<FeatureID, FeatureState>? OnFeatureLockUpdated;
    public void FeatureLockUpdated(FeatureID feature, FeatureState state) =>
        OnFeatureLockUpdated?.Invoke(feature, state);

    public event Action<TutorialDialogue>? OnShowTutorialDialogue;
    public void ShowTutorialDialogue(TutorialDialogue tutorialDialogue) =>
        OnShowTutorialDialogue?.Invoke(tutorialDialogue);

    public event Action<bool>? OnHideTutorialDialogue;
    public void HideTutorialDialogue(bool keepBacking) => OnHideTutorialDialogue?.Invoke(keepBacking);

    public event Action? OnTutorialDialogueContinue;
    public void TutorialDialogueContinue() => OnTutorialDialogueContinue?.Invoke();
}

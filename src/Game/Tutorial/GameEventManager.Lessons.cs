using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<TutorialDialogue>? OnShowTutorialDialogue;
    public void ShowTutorialDialogue(TutorialDialogue tutorialDialogue) =>
        OnShowTutorialDialogue?.Invoke(tutorialDialogue);

    public event Action<bool>? OnHideTutorialDialogue;
    public void HideTutorialDialogue(bool keepBacking) => OnHideTutorialDialogue?.Invoke(keepBacking);

    public event Action? OnTutorialDialogueContinue;
    public void TutorialDialogueContinue() => OnTutorialDialogueContinue?.Invoke();
}

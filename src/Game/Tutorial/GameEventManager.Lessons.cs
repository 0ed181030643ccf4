using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<TutorialDialogue>? OnShowTutorialDialogue;
    public void ShowTutorialDialogue(TutorialDialogue tutorialDialogue) =>
        OnShowTutorialDialogue.Tell(tutorialDialogue);

    public event Action<bool>? OnHideTutorialDialogue;
    public void HideTutorialDialogue(bool keepBacking) => OnHideTutorialDialogue.Tell(keepBacking);

    public event Action? OnTutorialDialogueContinue;
    public void TutorialDialogueContinue() => OnTutorialDialogueContinue.Tell();
}

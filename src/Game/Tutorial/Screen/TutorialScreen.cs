using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lies over everything: the chef who explains, and the light on the button that comes next.</summary>
public sealed class TutorialScreen : ScreenBase
{
    [ThreadStatic]
    private static TutorialScreen? s_instance;

    public static TutorialScreen? Instance => s_instance == null ? null : s_instance;

    public TutorialButtonHighlighter TutorialButtonHighlighter { get; set; } = null!;

    public TutorialDialogueManager TutorialDialogueManager { get; set; } = null!;

    public void ShowDialogue(TutorialDialogue tutorialDialogue)
    {
        TutorialDialogueManager.MakeRoomFor(null);
        TutorialDialogueManager.ShowDialogue(tutorialDialogue);
    }

    /// <summary>Marks a button, or no more.</summary>
    public void ToggleForcedInput(UberButton? button, bool on, bool darken)
    {
        // The way on has a hand of its own.
        if (on && button != null && button != TutorialDialogueManager.ContinueButton)
        {
            TutorialButtonHighlighter.Show(button, darken);
            TutorialDialogueManager.MakeRoomFor(button);
        }
        else
        {
            TutorialButtonHighlighter.Hide();
        }
    }

    protected override void AddEvents()
    {
        s_instance = this;
        App.GameEventManager.OnShowTutorialDialogue += ShowDialogue;
        App.GameEventManager.OnHideTutorialDialogue += TutorialDialogueManager.HideDialogue;
    }

    protected override void RemoveEvents()
    {
        App.GameEventManager.OnShowTutorialDialogue -= ShowDialogue;
        App.GameEventManager.OnHideTutorialDialogue -= TutorialDialogueManager.HideDialogue;
        if (s_instance == this)
            s_instance = null;
    }
}

using System.Numerics;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lies over everything: the chef who explains, and the light on the button that comes next.</summary>
public sealed class TutorialScreen : ScreenBase
{
    [ThreadStatic]
    private static TutorialScreen? s_instance;

    private UberButton? m_marked;
    private Vector2? m_lastPlace;

    public static TutorialScreen? Instance => s_instance == null ? null : s_instance;

    public TutorialButtonHighlighter TutorialButtonHighlighter { get; set; } = null!;

    public TutorialDialogueManager TutorialDialogueManager { get; set; } = null!;

    public void ShowDialogue(TutorialDialogue tutorialDialogue)
    {
        TutorialDialogueManager.MakeRoomFor(null);
        TutorialDialogueManager.ShowDialogue(tutorialDialogue);
    }

    /// <summary>Highlights a button, or ends the highlight.</summary>
    public void ToggleForcedInput(UberButton? button, bool on, bool darken)
    {
        // The continue button of the speech bubble has a pointing hand of its own.
        if (on && button != null && button != TutorialDialogueManager.ContinueButton)
        {
            TutorialButtonHighlighter.Show(button, darken);
            (m_marked, m_lastPlace) = (button, null);
        }
        else
        {
            TutorialButtonHighlighter.Hide();
            m_marked = null;
            if (!on)
                TutorialDialogueManager.EndReading();
        }
    }

    /// <summary>Waits until the button stands still, since its sheet may be sliding in, before the chef makes room for it.</summary>
    protected override void OnLateUpdate()
    {
        if (m_marked == null)
            return;
        var place = TutorialButtonHighlighter.PlaceOf(m_marked.Rect).Middle;
        if (m_lastPlace is { } last && Vector2.Distance(place, last) < 1)
            TutorialDialogueManager.MakeRoomFor(m_marked);
        m_lastPlace = place;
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

using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Interface;

// Clicks that were meant for what lay under the pointer before, such as the cat or another button.
public partial class UberButton
{
    /// <summary>Clicks that are nearer to each other fall on the same place, and no neighbouring button lies so near.</summary>
    private const float c_samePlace = 40;

    /// <summary>From what a lesson changes to the first click that can be an answer to it.</summary>
    private const double c_secondsToNotice = 0.6;

    private const float c_pale = 0.5f;
    private const float c_paleSeconds = 0.15f;

    private double m_meantAt = double.NegativeInfinity;
    private double m_pausedAt;
    private CanvasGroup? m_fade;

    /// <summary>It looks pale, since it takes no press until the player has paused.</summary>
    private bool IsWaitingForPause =>
        Stage.Time.RealNow < m_pausedAt || (ButtonState != ButtonState.Disabled && Button.State == SelectionState.Disabled);

    /// <summary>
    /// Whoever clicked this button may go on as fast as they like. Clicks that began on something else pay nothing but coins
    /// and do nothing that a lesson asks for, until the player has paused.
    /// </summary>
    private void NotePress(PointerEvent pointer)
    {
        var now = Stage.Time.RealNow;
        var (place, at) = pointer.LastPress;
        var isElsewhere = at < now - OpensUnasked.SecondsOfPause || Vector2.Distance(place, pointer.PressPosition) > c_samePlace;
        var isReady = Button.CanInteract && TutorialManager.CanPress(this) && now > TutorialManager.ChangedAt + c_secondsToNotice;
        var isMeant = at <= m_meantAt || (isElsewhere && isReady);
        if (isMeant)
            m_meantAt = now;
        // "Next" has a wait of its own, and clicks on it may follow each other.
        var isAskedFor = TutorialManager.ForcedInput && TutorialManager.ForcedInputID != TutorialDialogueManager.ContinueID;
        var matters = ButtonState != ButtonState.Disabled && (isAskedFor || (CostsSomething && !CostsCoins));
        m_pausedAt = isMeant || !matters ? 0 : now + OpensUnasked.SecondsOfPause;
    }

    private void Fade()
    {
        var alpha = IsWaitingForPause ? c_pale : 1;
        if (ScaleParent == null || alpha == (m_fade?.Alpha ?? 1))
            return;
        m_fade ??= ScaleParent.Get<CanvasGroup>() ?? ScaleParent.Add<CanvasGroup>();
        var step = Stage.Time.RealDelta / c_paleSeconds;
        m_fade.Alpha = Math.Clamp(alpha, m_fade.Alpha - step, m_fade.Alpha + step);
    }
}

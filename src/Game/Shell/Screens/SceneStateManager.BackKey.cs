using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

// The back key walks the open screens from the top down until one of them takes it.
public sealed partial class SceneStateManager
{
    /// <summary>Asks the player whether to leave when nothing is open, and else closes the top screen that can be.</summary>
    public void BackButtonPressed(bool allowScreensToConsume)
    {
        if (IsLoadingOrUnloadingScene)
            return;
        if (allowScreensToConsume && AllPermanentScreensClosed)
        {
            OpenExitPopup();
            return;
        }

        // Screens may leave the list while they are asked.
        for (var i = m_registeredScreens.Count - 1; i >= 0; i--)
        {
            // Only the player puts an alert away, once it is read.
            if (i >= m_registeredScreens.Count || (m_registeredScreens[i] is AlertPopup && !allowScreensToConsume))
                continue;
            if (!allowScreensToConsume)
                m_registeredScreens[i].MakeWay();
            else if (m_registeredScreens[i].BackButtonPressed())
                return;
        }
    }

    /// <summary>Closes every screen that closes on the back key, but no alert.</summary>
    public void CloseAllScreens() => BackButtonPressed(allowScreensToConsume: false);

    public void OpenExitPopup() => Load(SceneName.ExitGamePopup);

    protected override void OnUpdate()
    {
        if (IsLoadingOrUnloadingScene || !Stage.Input.WasReleased(Key.Escape))
            return;
        // In a lesson the key puts an alert away that hides it, or presses what the lesson points at. Else it does nothing,
        // unless the player is to close screens.
        if (m_registeredScreens.FindLast(static screen => screen is AlertPopup) is { } alert)
            alert.BackButtonPressed();
        else if (TutorialManager.ForcedInput)
            TutorialManager.ForcedButtonIgnoringBackButton(TutorialManager.ForcedInputID)?.Button.Press();
        else if (TutorialSequenceManager.Instance is not { IsInSequence: true, IsWaitingForScreens: false })
            BackButtonPressed(allowScreensToConsume: true);
    }
}

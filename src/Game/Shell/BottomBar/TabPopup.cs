using CrumbClub.Game.Interface;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>A popup that a tab of the bottom bar opens, and the back key closes together with its tab.</summary>
public abstract class TabPopup(BottomBarButtonType tab) : NestedPopup
{
    public override bool BackButtonPressed()
    {
        if (!IsOpen())
            return false;
        SceneStateManager.Instance!.ToggleBottomMenu(false, tab);
        App.UIEventManager.BottomBarScreenClosed(tab);
        CloseScreen();
        AudioManager.PlayOneShot(ScreenAnimation.CloseEvent);
        return true;
    }

    protected override void OnScreenClosed() => App.UIEventManager.NotifyBottomBarScreenClosed(tab);
}

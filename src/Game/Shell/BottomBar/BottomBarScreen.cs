using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>The row of tabs along the bottom edge. It opens nothing itself: it tells which tab was pressed.</summary>
public sealed class BottomBarScreen : ScreenBase
{
    public SceneObject? ButtonsParent { get; set; }

    public SceneObject? ButtonsBacking { get; set; }

    public List<BottomBarButton> BottomBarButtons { get; } = [];

    public void OnButtonPressed(BottomBarButton bottomBarButton)
    {
        // The screens handle the press first, and the tabs then show the result.
        App.UIEventManager.BottomBarButtonPressed(bottomBarButton.BottomBarButtonType);
        if (!bottomBarButton.IsUnlocked() || bottomBarButton.ButtonState == ButtonState.Disabled)
        {
            foreach (var button in BottomBarButtons)
                button.ToggleTabOpenState(false);
            return;
        }

        foreach (var button in BottomBarButtons)
        {
            if (button == bottomBarButton)
                button.ToggleTabOpenState(!button.IsOpen());
            else if (button.IsUnlocked())
                button.ToggleTabOpenState(false);
            else
                button.ToggleTabEnabledState(false);
        }
    }

    /// <summary>Presses a tab for the player.</summary>
    public void ForcePressButtonPressed(BottomBarButtonType bottomBarButtonType) =>
        OnButtonPressed(BottomBarButtons.Find(button => button.BottomBarButtonType == bottomBarButtonType)!);

    protected override void AddEvents()
    {
        App.UIEventManager.OnBottomBarScreenClosed += OnBottomBarScreenClosed;
        App.UIEventManager.OnBottomBarButtonForcePressed += ForcePressButtonPressed;
        App.GameEventManager.OnModeChangeStarted += OnModeChangeStarted;
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnBottomBarScreenClosed -= OnBottomBarScreenClosed;
        App.UIEventManager.OnBottomBarButtonForcePressed -= ForcePressButtonPressed;
        App.GameEventManager.OnModeChangeStarted -= OnModeChangeStarted;
    }

    private void OnBottomBarScreenClosed(BottomBarButtonType type)
    {
        foreach (var button in BottomBarButtons)
        {
            if (button.IsUnlocked())
                button.ToggleTabOpenState(false);
            if (button.BottomBarButtonType == type)
                Stage.Input.Focus.GoOnFrom(button.Button);
        }
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        var isShown = mode is not (ModeType.DailyDonut or ModeType.Tower);
        ButtonsParent!.SetActive(isShown);
        ButtonsBacking!.SetActive(isShown);
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>What a tab of the bottom bar shows and hides. The bar and its badges hear of it.</summary>
public sealed class TabSheet(SceneObject sheet, BottomBarButtonType tab)
{
    private const float c_slideSeconds = 0.24f;
    private const float c_slideWay = 900;

    public bool IsOpen => sheet.ActiveSelf;

    /// <summary>Lets a sheet come up from below.</summary>
    public static void SlideUp(SceneObject sheet, Func<float, float> easing)
    {
        sheet.Rect.SetTop(c_slideWay);
        sheet.Rect.DoTop(0, c_slideSeconds, ease: easing);
    }

    /// <summary>Whether that press calls for the sheet; any other sends it away.</summary>
    public bool IsCalledBy(BottomBarButtonType pressed) => pressed == tab && !IsOpen;

    /// <summary>Presses the tab for the player, unless the sheet is open.</summary>
    public void Call()
    {
        if (!IsOpen)
            App.UIEventManager.BottomBarButtonForcePressed(tab);
    }

    public void Open(Func<float, float> easing)
    {
        sheet.SetActive(true);
        SlideUp(sheet, easing);
        SceneStateManager.Instance!.ToggleBottomMenu(true, tab);
    }

    public void Close()
    {
        if (IsOpen)
            App.UIEventManager.NotifyBottomBarScreenClosed(tab);
        Hide();
        SceneStateManager.Instance!.LeaveBottomMenu(tab);
    }

    /// <summary>Takes the back key, if there is anything to close.</summary>
    public bool CloseByKey()
    {
        if (!IsOpen)
            return false;
        Close();
        AudioManager.PlayOneShot(ScreenAnimation.CloseEvent);
        App.UIEventManager.BottomBarScreenClosed(tab);
        return true;
    }

    /// <summary>Hides the sheet without telling the bar.</summary>
    public void Hide() => sheet.SetActive(false);
}

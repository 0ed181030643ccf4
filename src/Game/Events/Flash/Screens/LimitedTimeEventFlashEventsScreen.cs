using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The coins in the air, and a button at the side with the time for which they fall.</summary>
public sealed class LimitedTimeEventFlashEventsScreen : ScreenBase
{
    private const float c_swellSeconds = 0.5f;

    private long m_lastTotalSeconds = -1;

    public LimitedTimeEventFlashEventsPopup Popup { get; set; } = null!;

    public UberButton IconButton { get; set; } = null!;

    public GameText Time { get; set; } = null!;

    /// <summary>Where the button returns to when the screen closes.</summary>
    public SceneObject IconButtonStartParent { get; set; } = null!;

    private static LimitedTimeEventFlashEventManager Manager => LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager;

    public void OpenPopup() => OpenPopup(isAsked: true);

    public override void CloseScreen()
    {
        if (Popup.IsOpen())
            Popup.CloseScreen();
        base.CloseScreen();
    }

    protected override void AddEvents()
    {
        IconButton.OnButtonPressed += OpenPopup;
        SideButtonScreen.Instance?.AddButton(IconButton.Object, SideButtonScreen.Side.Right, forceToTop: false);
    }

    protected override void RemoveEvents()
    {
        IconButton.OnButtonPressed -= OpenPopup;
        SideButtonScreen.Instance?.RemoveButton(IconButton.Object, IconButtonStartParent);
        // The whole game may be closing.
        LimitedTimeEventsManager.Instance?.LimitedTimeEventFlashEventManager.RegisterScreen(null);
    }

    protected override void RefreshScreen()
    {
        Manager.RegisterScreen(this);
        StartSequence(LeaveWithTheCoins());
        if (SceneStateManager.Instance is not { IsLoadingInitialScenes: false } screens)
            return;
        Stage.Motions.Play(IconButton, c_swellSeconds, way => IconButton.Transform.ScaleTo(0.6f + 0.4f * way), Easing.OutBack);
        StartSequence(WaitForPopup(screens));
    }

    protected override void OnUpdate()
    {
        var left = (long)Math.Max(0, Manager.GetTimeRemaining());
        if (left == m_lastTotalSeconds)
            return;
        m_lastTotalSeconds = left;
        Time.Text = UtilStringFormator.FormatTime(left, Time.Colour);
        if (Popup.IsOpen())
            Popup.UpdateTimeRemaining(left);
    }

    private void OpenPopup(bool isAsked)
    {
        if (Manager.CurrentLimitedTimeEventFlashEvent is null || Popup.IsOpen())
            return;
        Popup.OpensUnasked.Enabled = !isAsked;
        Popup.OpenScreen();
    }

    /// <summary>Closes the screen when the event is over. That may happen while the scene is still loading.</summary>
    private IEnumerator LeaveWithTheCoins()
    {
        yield return Wait.Until(() =>
            Manager.CurrentLimitedTimeEventFlashEvent is null && SceneStateManager.Instance!.IsSceneLoaded(SceneName));
        CloseScreen();
    }

    private IEnumerator WaitForPopup(SceneStateManager screens)
    {
        while (!screens.AllClosableScreensClosed)
            yield return null;
        OpenPopup(isAsked: false);
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The sheet behind the "Crown" tab: what golden stars buy for good.</summary>
public sealed class PrestigeScreen : ScreenBase
{
    private const BottomBarButtonType c_tab = BottomBarButtonType.PrestigeTab;
    private const float c_slideSeconds = 0.24f;
    private const float c_slideWay = 900;

    /// <summary>The whole sheet.</summary>
    public SceneObject PanelParent { get; set; } = null!;

    public PrestigeSkillUIManager PrestigeSkillUIManager { get; set; } = null!;

    public PrestigeSequencePopup PrestigeVisualsPopup { get; set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        PanelParent.SetActive(false);
    }

    public void OpenPanel()
    {
        SceneStateManager.Instance!.ToggleBottomMenu(true, c_tab);
        PanelParent.SetActive(true);
        PanelParent.Rect.SetTop(c_slideWay);
        PanelParent.Rect.DoTop(0, c_slideSeconds, ease: Easing.OutBack);
        App.GameEventManager.SceneOpen(SceneName.NestedPopup);
    }

    public void ClosePanel()
    {
        if (PanelParent.ActiveSelf)
            App.UIEventManager.NotifyBottomBarScreenClosed(c_tab);
        PanelParent.SetActive(false);
        // The press that closes this sheet may have opened another one already.
        if (SceneStateManager.Instance!.CurrentlyOpenBottomMenu() == c_tab)
            SceneStateManager.Instance.ToggleBottomMenu(false, c_tab);
    }

    public override bool BackButtonPressed()
    {
        if (!PanelParent.ActiveSelf)
            return false;
        ClosePanel();
        App.UIEventManager.BottomBarScreenClosed(c_tab);
        return true;
    }

    protected override void AddEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed += OnBottomBarButtonPressed;
        App.GameEventManager.OnPrestigeSequenceStart += PrestigeVisualsPopup.OpenScreen;
        App.GameEventManager.OnPrestigeSequenceEnd += OnPrestigeSequenceEnd;
        App.GameEventManager.OnModeChangeFinished += OnModeChangeFinished;
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed -= OnBottomBarButtonPressed;
        App.GameEventManager.OnPrestigeSequenceStart -= PrestigeVisualsPopup.OpenScreen;
        App.GameEventManager.OnPrestigeSequenceEnd -= OnPrestigeSequenceEnd;
        App.GameEventManager.OnModeChangeFinished -= OnModeChangeFinished;
    }

    private void OnBottomBarButtonPressed(BottomBarButtonType type)
    {
        if (type == c_tab && !PanelParent.ActiveSelf)
            OpenPanel();
        else
            ClosePanel();
    }

    private void OnPrestigeSequenceEnd()
    {
        PrestigeVisualsPopup.CloseScreen();
        ShowPanel();
    }

    private void OnModeChangeFinished(ModeType mode, ModeType previous)
    {
        if (mode == ModeType.MainMode && previous == ModeType.DailyDonut)
            ShowPanel();
    }

    /// <summary>The player lands on the powers that the new stars can buy.</summary>
    private void ShowPanel()
    {
        if (!PanelParent.ActiveSelf && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomPrestige))
            App.UIEventManager.BottomBarButtonForcePressed(c_tab);
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The sheet behind the "Crown" tab: what Golden Whiskers buy for good.</summary>
public sealed class PrestigeScreen : ScreenBase
{
    public TabSheet PanelParent { get; set; } = null!;

    public PrestigeSkillUIManager PrestigeSkillUIManager { get; set; } = null!;

    public PrestigeSequencePopup PrestigeVisualsPopup { get; set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        PanelParent.Hide();
    }

    public void OpenPanel()
    {
        PanelParent.Open(Easing.OutBack);
        App.GameEventManager.SceneOpen(SceneName.NestedPopup);
    }

    public void ClosePanel() => PanelParent.Close();

    public override bool BackButtonPressed() => PanelParent.CloseByKey();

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
        if (PanelParent.IsCalledBy(type))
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

    /// <summary>Opens the sheet, where the player can spend the new Golden Whiskers.</summary>
    private void ShowPanel()
    {
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomPrestige))
            PanelParent.Call();
    }
}

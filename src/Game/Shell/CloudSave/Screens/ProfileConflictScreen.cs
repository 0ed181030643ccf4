using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Has the player choose between the saved game here and the one in the cloud. There is no way around it.</summary>
public sealed class ProfileConflictScreen : ScreenBase
{
    private const string c_sortingLayer = "Tutorial";

    public SaveConflictUI CloudSaveUI { get; set; } = null!;

    public SaveConflictUI LocalSaveUI { get; set; } = null!;

    public ProfileConflictConfirmationPopup ConfirmationPopup { get; set; } = null!;

    public void OpenConfirmation(SaveConflictUI panel) => ConfirmationPopup.Populate(panel);

    public override bool BackButtonPressed() => true;

    protected override void AddEvents() => App.UIEventManager.OnCameraChanged += OnCameraChanged;

    protected override void RemoveEvents() => App.UIEventManager.OnCameraChanged -= OnCameraChanged;

    protected override void RefreshScreen()
    {
        ConfirmationPopup.GetPopupParent().SetActive(false);
        CloudSaveUI.Populate(this);
        LocalSaveUI.Populate(this);
        foreach (var canvas in Canvases)
            canvas.SortingLayer = c_sortingLayer;
        OnCameraChanged(null);
    }

    private void OnCameraChanged(SceneCamera? camera)
    {
        foreach (var canvas in Canvases)
            canvas.WorldCamera = SceneStateManager.Instance?.CurrentCamera;
    }
}

using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Stops the game while <see cref="GameStateManager.HasConnection"/> is false.</summary>
public sealed class OfflineScreen : ScreenBase
{
    private const string c_sortingLayer = "Tutorial";

    private Sequence? m_onlineCheck;

    public OfflinePopup? OfflinePopup { get; set; }

    public void Close()
    {
        OfflinePopup!.CloseScreen();
        CloseScreen();
    }

    protected override void AddEvents() => App.UIEventManager.OnCameraChanged += OnCameraChanged;

    protected override void RemoveEvents() => App.UIEventManager.OnCameraChanged -= OnCameraChanged;

    protected override void RefreshScreen()
    {
        OfflinePopup!.GetPopupParent().SetActive(false);
        foreach (var canvas in Canvases)
            canvas.SortingLayer = c_sortingLayer;
        SetTheCurrentCamera();
        if (App.DefinitionManager.GetSplitTestDatabase().HasFeature(FeatureID.OnlineOnly))
            m_onlineCheck ??= StartSequence(CheckOnline());
    }

    private void OnCameraChanged(SceneCamera? camera) => SetTheCurrentCamera();

    private void SetTheCurrentCamera()
    {
        foreach (var canvas in Canvases)
            canvas.WorldCamera = SceneStateManager.Instance?.CurrentCamera;
    }

    private IEnumerator CheckOnline()
    {
        while (true)
        {
            var isConnected = GameStateManager.IsConnectedToInternet();
            if (isConnected == OfflinePopup!.IsOpen())
            {
                App.GameStateManager.OfflinePauseGame(!isConnected);
                if (isConnected)
                    OfflinePopup.CloseScreen();
                else
                    OfflinePopup.OpenScreen();
            }
            yield return null;
        }
    }
}

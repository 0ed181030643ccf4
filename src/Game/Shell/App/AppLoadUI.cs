using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>The load screen: how far the game is, and whether it waits for a connection.</summary>
public sealed class AppLoadUI : Component
{
    public ImageSlicedFilled? LoadingBar { get; set; }

    public GameText? LoadingBarText { get; set; }

    public GameText? LoadingStepText { get; set; }

    public GameText? AppVersionText { get; set; }

    public SceneObject? OfflinePopup { get; set; }

    /// <summary>Listens to the game that is starting.</summary>
    public void Initialize()
    {
        OfflinePopup?.SetActive(false);
        Fill(0);
        App.GameEventManager.OnAppLoadProgress += UpdateLoadingBar;
        App.GameEventManager.OnBootProgressComplete += Greet;
        if (AppVersionText != null)
            AppVersionText.Text = $"v{Parameters.AppVersion} ({Parameters.BuildNumber})";
    }

    public void UpdateLoadingBar(string step, float percentage)
    {
        Fill(percentage);
        LocalizationUtil.SetText(LoadingStepText, step);
    }

    public void ToggleOfflineUI(bool isOffline) => OfflinePopup?.SetActive(isOffline);

    protected override void OnDisable()
    {
        if (!App.HasInstance)
            return;
        App.GameEventManager.OnAppLoadProgress -= UpdateLoadingBar;
        App.GameEventManager.OnBootProgressComplete -= Greet;
    }

    private void Fill(float share)
    {
        if (LoadingBar != null)
            LoadingBar.FillAmount = share;
        if (LoadingBarText != null)
            LoadingBarText.Text = UtilStringFormator.FormatPerentage(share);
    }

    private static void Greet() => AudioManager.PlayOneShot("cat/hello");
}

using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>The load screen: how far the game is, and whether it waits for a connection.</summary>
public sealed class AppLoadUI : Component
{
    private const string c_bootSound = "cat/meow-curious";
    private const string c_loadSound = "cat/hello";

    private bool m_owesBootSound;

    public ImageSlicedFilled? LoadingBar { get; set; }

    public GameText? LoadingBarText { get; set; }

    public GameText? LoadingStepText { get; set; }

    public GameText? AppVersionText { get; set; }

    public SceneObject? OfflinePopup { get; set; }

    /// <summary>Shown when the game can't start.</summary>
    public SceneObject? FailurePopup { get; set; }

    public UberButton? QuitButton { get; set; }

    /// <summary>Listens to the game that is starting.</summary>
    public void Initialize(bool isFirstStart = true)
    {
        m_owesBootSound = isFirstStart;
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

    /// <summary>Reports that the game can't start, with a button to quit.</summary>
    public void ShowFailure()
    {
        ToggleOfflineUI(isOffline: false);
        FailurePopup?.SetActive(true);
        // UberButton ignores presses without a screen manager, which may not exist yet, so listen to the inner button.
        QuitButton?.Button.Clicked += Stage.Notices.AskToQuit;
    }

    protected override void OnUpdate()
    {
        // The sounds are still being made when the screen appears.
        if (!m_owesBootSound || !AudioManager.CanPlay(c_bootSound))
            return;
        m_owesBootSound = false;
        AudioManager.PlayOneShot(c_bootSound);
    }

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

    private static void Greet() => AudioManager.PlayOneShot(c_loadSound);
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>Covers everything while the game changes to another mode.</summary>
public sealed class ModeLoadScreen : ScreenBase
{
    private bool m_loading;

    public ImageSlicedFilled? LoadingBar { get; set; }

    public GameText? LoadingBarText { get; set; }

    public CatVisualSetupUI? Cat { get; set; }

    /// <summary>What is seen only while a mode loads.</summary>
    public SceneObject? ModeLoadParent { get; set; }

    /// <summary>The back key does nothing while the mode changes.</summary>
    public override bool BackButtonPressed() => m_loading;

    protected override void AddEvents()
    {
        Show(isLoading: false);
        App.GameEventManager.OnModeLoadProgress += OnModeLoadProgress;
        App.GameEventManager.OnModeChangeLoadStarted += OnModeChangeLoadStarted;
        App.GameEventManager.OnModeChangeLoadFinished += OnModeChangeLoadFinished;
    }

    protected override void RemoveEvents()
    {
        App.GameEventManager.OnModeLoadProgress -= OnModeLoadProgress;
        App.GameEventManager.OnModeChangeLoadStarted -= OnModeChangeLoadStarted;
        App.GameEventManager.OnModeChangeLoadFinished -= OnModeChangeLoadFinished;
    }

    private void OnModeLoadProgress(float progress)
    {
        LoadingBar!.FillAmount = progress;
        LoadingBarText!.Text = UtilStringFormator.FormatPerentage(progress);
    }

    private void OnModeChangeLoadStarted(ModeType type)
    {
        SetHeader(type.ToString());
        Cat!.ShowDressed(null);
        // Always the player's own cat, though parties have one of their own.
        Cat.SetCatStyle(null, forceBaseCat: true);
        Show(isLoading: true);
    }

    private void OnModeChangeLoadFinished(ModeType type, ModeType previousMode) => Show(isLoading: false);

    private void Show(bool isLoading)
    {
        m_loading = isLoading;
        ModeLoadParent!.SetActive(isLoading);
    }
}

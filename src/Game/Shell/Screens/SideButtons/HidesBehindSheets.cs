using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Fades out while a sheet is open, to leave the cats in view, which then stand higher.</summary>
public sealed class HidesBehindSheets : Component
{
    private const float c_seconds = 0.15f;

    private CanvasGroup m_group = null!;

    protected override void OnWake() => m_group = Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();

    protected override void OnUpdate()
    {
        var isOpen = SceneStateManager.Instance is { } screens && screens.IsBottomMenuOpen();
        m_group.BlocksRaycasts = !isOpen;
        var step = Stage.Time.Delta / c_seconds;
        m_group.Alpha += isOpen ? -step : step;
    }
}

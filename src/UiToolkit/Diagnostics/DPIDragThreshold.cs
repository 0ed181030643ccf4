using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Keeps the distance from which a press counts as a drag the same, in inches, on every screen.</summary>
public sealed class DPIDragThreshold : Component
{
    public float DragThresholdInInches { get; set; } = 0.125f;

    public void UpdateDragThreshold() => Stage.Input.DragThreshold = (int)(ScreenUtils.DPI * DragThresholdInInches);

    protected override void OnWake() => UpdateDragThreshold();

    // Checked every frame, as no event tells that the window was resized or moved to another screen.
    protected override void OnUpdate() => UpdateDragThreshold();
}

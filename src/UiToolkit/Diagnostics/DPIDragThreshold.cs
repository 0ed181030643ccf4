using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Lets a press wander equally far on every screen before it becomes a drag.</summary>
public sealed class DPIDragThreshold : Component
{
    public float DragThresholdInInches { get; set; } = 0.125f;

    public void UpdateDragThreshold() => Stage.Input.DragThreshold = (int)(ScreenUtils.DPI * DragThresholdInInches);

    protected override void OnWake() => UpdateDragThreshold();

    // A window grows, and moves to other screens, without telling.
    protected override void OnUpdate() => UpdateDragThreshold();
}

using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Sorts a canvas relative to the one it belongs to, once, when it wakes.</summary>
public sealed class CanvasSortOrderModifier : Component
{
    public Canvas? ParentCanvas { get; set; }

    public Canvas? ThisCanvas { get; set; }

    public int Offset { get; set; } = 1;

    public bool OverrideLayerName { get; set; } = true;

    public bool OffsetOrder { get; set; } = true;

    protected override void OnWake()
    {
        if (ParentCanvas == null || ThisCanvas == null)
            return;
        if (OffsetOrder)
            ThisCanvas.SortingOrder = ParentCanvas.SortingOrder + Offset;
        if (OverrideLayerName)
            ThisCanvas.SortingLayer = ParentCanvas.SortingLayer;
    }
}

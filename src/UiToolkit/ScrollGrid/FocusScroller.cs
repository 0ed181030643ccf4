using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Scrolls a list to the control that has the keyboard focus, with a margin that keeps the controls around it visible, so
/// that the focus can move on to them, even past a row that can't have it.
/// </summary>
public sealed class FocusScroller : Component
{
    private const float c_seconds = 0.2f;

    private Motion? m_motion;

    public ScrollView ScrollView { get; set; } = null!;

    /// <summary>Room to keep around the focused control.</summary>
    public float Margin { get; set; } = 320;

    protected override void OnEnable() => Stage.Input.Focus.Changed += Follow;

    protected override void OnDisable() => Stage.Input.Focus.Changed -= Follow;

    private void Follow()
    {
        var focus = Stage.Input.Focus;
        if (!focus.IsVisible || focus.Current is not { } control || !IsInside(control.Object))
            return;
        var (view, scrollable) = (ScrollView.Viewport, ScrollView.Content.Size.Y - ScrollView.Viewport.Size.Y);
        var middle = view.WorldToLocal(control.Rect.LocalToWorld(control.Rect.Rect.Centre)).Y;
        var reach = control.Rect.Size.Y / 2 + Margin;
        var way = Math.Max(0, middle + reach - view.Rect.YMax) + Math.Min(0, middle - reach - view.Rect.Y);
        if (way == 0 || scrollable <= 0)
            return;

        var start = ScrollView.VerticalNormalisedPosition;
        var end = Math.Clamp(start + way / scrollable, 0, 1);
        m_motion?.Stop();
        m_motion = Stage.Motions.Play(
            this, c_seconds, share => ScrollView.VerticalNormalisedPosition = start + (end - start) * share);
    }

    private bool IsInside(SceneObject? control)
    {
        while (control is not null && control != ScrollView.Content.Object)
            control = control.Parent;
        return control is not null;
    }
}

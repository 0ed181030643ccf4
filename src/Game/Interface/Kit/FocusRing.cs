using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Shows players who use the keyboard which control their keys go to.</summary>
internal sealed class FocusRing : Component
{
    private const float c_distance = 14;

    private SceneObject? m_ring;

    /// <summary>Moves with this part of the control.</summary>
    public SceneObject? Parent { get; set; }

    protected override void OnEnable()
    {
        Stage.Input.Focus.Changed += Follow;
        Follow();
    }

    protected override void OnDisable() => Stage.Input.Focus.Changed -= Follow;

    private void Follow()
    {
        var focus = Stage.Input.Focus;
        var isShown = focus.IsVisible && focus.Current is { } control && control.Object == Object;
        if (isShown && m_ring == null)
            m_ring = Kit.NewFocusRing(Parent ?? Object, c_distance);
        if (m_ring != null)
            m_ring.SetActive(isShown);
    }
}

namespace CrumbClub.Engine;

/// <summary>Fades everything on and below its object and decides whether it answers the pointer.</summary>
public sealed class CanvasGroup : Component
{
    private float m_alpha = 1;
    private bool m_isInteractable = true;

    public float Alpha
    {
        get => m_alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (m_alpha == value)
                return;
            m_alpha = value;
            Stage.MarkPictureChanged();
        }
    }

    /// <summary>Off, every control below looks disabled and ignores the player.</summary>
    public bool IsInteractable
    {
        get => m_isInteractable;
        set
        {
            if (m_isInteractable == value)
                return;
            m_isInteractable = value;
            TellControls();
        }
    }

    /// <summary>Off, the pointer goes through to what lies behind.</summary>
    public bool BlocksRaycasts { get; set; } = true;

    /// <summary>Groups above have no say below this one.</summary>
    public bool IgnoresParentGroups { get; set; }

    /// <summary>Alpha with all groups above, as of the last picture.</summary>
    internal float FullAlpha { get; private set; } = 1;

    internal CanvasGroup? Outer { get; set; }

    internal void Refresh() => FullAlpha = m_alpha * (IgnoresParentGroups ? 1 : Outer?.FullAlpha ?? 1);

    protected override void OnEnable()
    {
        Stage.MarkTreeChanged();
        if (!m_isInteractable)
            TellControls();
    }

    protected override void OnDisable()
    {
        Stage.MarkTreeChanged();
        if (!m_isInteractable)
            TellControls();
    }

    private void TellControls()
    {
        var controls = new List<Selectable>();
        Object.GetAllInChildren(controls);
        foreach (var control in controls)
            control.RefreshState();
    }
}

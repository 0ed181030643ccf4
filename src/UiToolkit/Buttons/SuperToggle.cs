using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A button that stays on or off. In a group, one that is turned on turns the others off.</summary>
public sealed class SuperToggle : SuperButton
{
    private bool m_isOn;
    private SuperToggleGroup? m_group;

    /// <summary>Raised with the new value, but not by <see cref="SetIsOnWithoutNotify"/>.</summary>
    public event Action<bool>? OnValueChanged;

    /// <summary>Asked before the player switches the toggle; without it, switching is always allowed.</summary>
    public Func<bool>? CanTurn { get; set; }

    public bool IsOn
    {
        get => m_isOn;
        set => Set(value);
    }

    public SuperToggleGroup? Group
    {
        get => m_group;
        set => SetToggleGroup(value, setMemberValue: true);
    }

    public void SetIsOnWithoutNotify(bool value) => Set(value, sendCallback: false);

    /// <summary>
    /// Leaves the current group and joins another. <paramref name="setMemberValue"/> also stores it as <see cref="Group"/>.
    /// </summary>
    public void SetToggleGroup(SuperToggleGroup? newGroup, bool setMemberValue)
    {
        m_group?.UnregisterToggle(this);
        if (setMemberValue)
            m_group = newGroup;
        if (newGroup == null || !IsActiveAndEnabled)
            return;
        newGroup.RegisterToggle(this);
        if (m_isOn)
            newGroup.NotifyToggleOn(this);
    }

    /// <summary>Switches the toggle. The last one on in a group that needs one stays on, but the event is raised all the same.</summary>
    public void Set(bool value, bool sendCallback = true)
    {
        if (m_isOn == value)
            return;
        m_isOn = value;
        if (m_group != null && IsActiveAndEnabled && (value || (!m_group.AllowSwitchOff && !m_group.AnyTogglesOn())))
        {
            m_isOn = true;
            m_group.NotifyToggleOn(this, sendCallback);
        }

        OnStateChanged(State, isImmediate: false);
        if (sendCallback)
            OnValueChanged?.Invoke(m_isOn);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        if (pointer.Button == PointerButton.Left)
            Turn();
    }

    public override void OnSubmit()
    {
        base.OnSubmit();
        Turn();
    }

    protected override void OnStateChanged(SelectionState state, bool isImmediate) =>
        SetState(FlagOf(state) | (m_isOn ? SuperButtonVisual.SelectionState.ToggleOn : 0));

    protected override void OnEnable()
    {
        base.OnEnable();
        SetToggleGroup(m_group, setMemberValue: false);
    }

    protected override void OnDisable()
    {
        SetToggleGroup(null, setMemberValue: false);
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        // Not while the whole screen is destroyed: another toggle would be switched on for nothing.
        if (m_group is { IsDestroyed: false, Object.ActiveInHierarchy: true })
            m_group.EnsureValidState();
        base.OnDestroy();
    }

    private void Turn()
    {
        if (IsActiveAndEnabled && CanInteract && CanTurn?.Invoke() != false)
            Set(!m_isOn);
    }
}

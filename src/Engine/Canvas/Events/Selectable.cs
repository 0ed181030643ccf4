using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A control: follows the pointer and the keyboard's focus, and knows how it should look.</summary>
public class Selectable : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    private bool m_isInteractable = true;
    private bool m_isPointerOver;
    private bool m_isPressed;

    /// <summary>The control's own switch; a group above can still forbid it, see <see cref="CanInteract"/>.</summary>
    public bool Interactable
    {
        get => m_isInteractable;
        set
        {
            if (m_isInteractable == value)
                return;
            m_isInteractable = value;
            if (!value)
                Stage.Input.Focus.TurnGrey(this);
            RefreshState();
        }
    }

    /// <summary>Whether the player can use it now.</summary>
    public bool CanInteract
    {
        get
        {
            for (var node = m_isInteractable ? Object : null; node is not null; node = node.Parent)
            {
                if (node.Get<CanvasGroup>() is not { IsActiveAndEnabled: true } group)
                    continue;
                if (!group.IsInteractable)
                    return false;
                if (group.IgnoresParentGroups)
                    return true;
            }
            return m_isInteractable;
        }
    }

    /// <summary>Whether the control is editing text, and so takes arrows, Enter and Space for itself.</summary>
    public virtual bool IsWriting => false;

    public SelectionState State { get; private set; }

    public bool IsFocused => ReferenceEquals(Stage.Input.Focus.Current, this);

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        m_isPointerOver = true;
        RefreshState();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        m_isPointerOver = false;
        RefreshState();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
            return;
        m_isPressed = true;
        RefreshState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        m_isPressed = false;
        RefreshState();
    }

    /// <summary>Told of an arrow key while the control has the focus. True keeps the focus from moving on.</summary>
    public virtual bool OnMove(Vector2 direction) => false;

    /// <summary>Determines the state again and reports a change.</summary>
    public void RefreshState()
    {
        var state = FindState();
        if (state == State || !IsActiveAndEnabled)
            return;
        State = state;
        OnStateChanged(state, isImmediate: false);
    }

    /// <summary>Told on every change, and with the current state whenever the control is enabled.</summary>
    protected virtual void OnStateChanged(SelectionState state, bool isImmediate)
    {
    }

    protected override void OnEnable()
    {
        State = FindState();
        OnStateChanged(State, isImmediate: true);
    }

    protected override void OnDisable()
    {
        m_isPointerOver = m_isPressed = false;
        Stage.Input.Focus.Lose(this);
    }

    protected override void OnParentChanged() => RefreshState();

    protected internal override void OnCloned() => m_isPointerOver = m_isPressed = false;

    private SelectionState FindState()
    {
        if (!CanInteract)
            return SelectionState.Disabled;
        if (m_isPressed)
            return SelectionState.Pressed;
        if (IsFocused)
            return SelectionState.Selected;
        return m_isPointerOver ? SelectionState.Highlighted : SelectionState.Normal;
    }
}

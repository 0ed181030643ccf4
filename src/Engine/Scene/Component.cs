using System.Collections;

namespace CrumbClub.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Its life: wake, enable, start, update ..., disable, destroy.
/// It sleeps while its object is inactive.
/// </summary>
public abstract class Component : EngineObject
{
    private readonly ComponentKind m_kind;
    private SceneObject? m_object;
    private bool m_enabled = true;

    protected Component() => m_kind = ComponentKind.Of(GetType());

    public SceneObject Object => m_object!;

    public Stage Stage => m_object!.Stage;

    public Transform Transform => m_object!.Transform;

    /// <summary>The object's rectangle; only objects with an area have one.</summary>
    public RectTransform Rect => m_object!.Rect;

    /// <summary>The component's own switch. It runs while this is on and its object is active.</summary>
    public bool Enabled
    {
        get => m_enabled;
        set
        {
            if (m_enabled == value)
                return;
            m_enabled = value;
            if (m_object is { ActiveInHierarchy: true })
                FollowState();
        }
    }

    public bool IsActiveAndEnabled => IsLive;

    internal ComponentKind Kind => m_kind;

    internal bool IsAwake { get; private set; }

    /// <summary>Between its enable and its disable.</summary>
    internal bool IsLive { get; private set; }

    internal bool IsStarted { get; set; }

    /// <summary>Position among components of the same order: who was enabled first goes first.</summary>
    internal long Turn { get; private set; }

    /// <summary>One bit for each step list that holds it.</summary>
    internal int StepMarks { get; set; }

    /// <summary>Runs the first step at once, then one step a frame, until it ends or the object goes to sleep.</summary>
    public Sequence StartSequence(IEnumerator steps) => Stage.Sequences.Start(this, steps);

    public void StopSequences() => Stage.Sequences.StopAll(this);

    public T? Get<T>() where T : class => m_object!.Get<T>();

    /// <summary>Takes the component off its object at the end of the frame.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    /// <summary>The component is gone when this returns.</summary>
    public void DestroyNow()
    {
        if (!IsEnding)
            m_object!.Remove(this);
    }

    /// <summary>Once, before anything else, when its object is first active.</summary>
    protected virtual void OnWake()
    {
    }

    protected virtual void OnEnable()
    {
    }

    /// <summary>Once, in its first frame.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    /// <summary>After all updates, together with the movements and before the sequences of the frame.</summary>
    protected virtual void OnAnimate()
    {
    }

    /// <summary>After all updates, movements and sequences of the frame.</summary>
    protected virtual void OnLateUpdate()
    {
    }

    protected virtual void OnDisable()
    {
    }

    /// <summary>Only for components that ever woke.</summary>
    protected virtual void OnDestroy()
    {
    }

    protected virtual void OnAreaChanged()
    {
    }

    protected virtual void OnParentChanged()
    {
    }

    protected virtual void OnChildrenChanged()
    {
    }

    /// <summary>Called on a copy, which still shares some objects with its original: replace those that it must not share.</summary>
    protected internal virtual void OnCloned()
    {
    }

    internal void Attach(SceneObject owner) => m_object = owner;

    internal Component CopyFor(SceneObject owner)
    {
        var copy = (Component)Twin();
        copy.m_object = owner;
        copy.IsAwake = copy.IsLive = copy.IsStarted = false;
        copy.StepMarks = 0;
        return copy;
    }

    internal void WakeUp()
    {
        if (IsAwake)
            return;
        IsAwake = true;
        Run(static component => component.OnWake());
    }

    internal void FollowState()
    {
        var shouldLive = m_enabled && m_object!.ActiveInHierarchy && !IsEnding;
        if (shouldLive == IsLive)
            return;
        IsLive = shouldLive;
        if (shouldLive)
        {
            Turn = Stage.NextTurn();
            Stage.Enlist(this);
            Run(static component => component.OnEnable());
        }
        else
        {
            Stage.Dismiss(this);
            Run(static component => component.OnDisable());
        }
    }

    internal void Start()
    {
        IsStarted = true;
        Run(static component => component.OnStart());
    }

    internal void Update() => Run(static component => component.OnUpdate());

    internal void Animate() => Run(static component => component.OnAnimate());

    internal void LateUpdate() => Run(static component => component.OnLateUpdate());

    internal void End()
    {
        if (!BeginEnd())
            return;
        if (IsLive)
        {
            IsLive = false;
            Stage.Dismiss(this);
            Run(static component => component.OnDisable());
        }
        Stage.Sequences.StopAll(this);
        if (IsAwake)
            Run(static component => component.OnDestroy());
        MarkDestroyed();
    }

    internal void Tell(ObjectNotice notice)
    {
        switch (notice)
        {
            case ObjectNotice.AreaChanged:
                OnAreaChanged();
                break;
            case ObjectNotice.ParentChanged:
                OnParentChanged();
                break;
            case ObjectNotice.ChildrenChanged:
                OnChildrenChanged();
                break;
        }
    }

    // One faulty component must not stop the frame for all others.
    private void Run(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception exception) when (Stage.Report(exception, this))
        {
        }
    }
}

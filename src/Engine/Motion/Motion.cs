namespace CrumbClub.Engine;

/// <summary>A tween. It ends with its owner and can be waited for in a sequence.</summary>
public sealed class Motion : Wait
{
    private readonly Action<float> m_apply;
    private readonly Func<float, float> m_easing;
    private readonly float m_seconds;
    private readonly bool m_isRealTime;
    private float m_elapsed;
    private Action? m_ended;

    internal Motion(EngineObject owner, float seconds, Func<float, float> easing, Action<float> apply, bool isRealTime)
    {
        Owner = owner;
        m_seconds = seconds;
        m_easing = easing;
        m_apply = apply;
        m_isRealTime = isRealTime;
    }

    public bool IsPlaying { get; private set; } = true;

    internal EngineObject Owner { get; }

    /// <summary>Calls the action when the end is reached, not when the motion is stopped before.</summary>
    public Motion Then(Action ended)
    {
        m_ended += ended;
        return this;
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop() => IsPlaying = false;

    internal override bool IsOver(Stage stage) => !IsPlaying;

    internal void Step(StageTime time)
    {
        if (Owner.IsDestroyed)
            Stop();
        if (!IsPlaying)
            return;
        m_elapsed += m_isRealTime ? time.RealDelta : time.Delta;
        var progress = m_seconds <= 0 ? 1 : Math.Clamp(m_elapsed / m_seconds, 0, 1);
        m_apply(m_easing(progress));
        // The last step may have stopped it, or ended its owner.
        if (progress < 1 || !IsPlaying)
            return;
        IsPlaying = false;
        if (!Owner.IsDestroyed)
            m_ended?.Invoke();
    }
}

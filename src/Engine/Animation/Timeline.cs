namespace CrumbClub.Engine;

/// <summary>Runs actions at set times and changes values over set spans of time.</summary>
public sealed class Timeline : Component
{
    private readonly List<(float Time, Action Act)> m_acts = [];
    private readonly List<(float From, float To, Action<float> Apply, Func<float, float> Easing)> m_spans = [];
    private float m_time;

    /// <summary>Raised when the last second has passed, not when the timeline is stopped before.</summary>
    public event Action? Ended;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds until the last action or span has ended.</summary>
    public float Length { get; private set; }

    /// <summary>Has something done once, at a moment.</summary>
    public Timeline At(float time, Action act)
    {
        m_acts.Add((time, act));
        Length = Math.Max(Length, time);
        return this;
    }

    /// <summary>Moves something between two moments: it is given the eased share of the way, from 0 to 1.</summary>
    public Timeline During(float from, float to, Action<float> apply, Func<float, float>? easing = null)
    {
        m_spans.Add((from, to, apply, easing ?? Easing.OutCubic));
        Length = Math.Max(Length, to);
        return this;
    }

    /// <summary>Plays from the start.</summary>
    public void Play()
    {
        Rewind();
        IsPlaying = true;
    }

    /// <summary>Stops and puts everything that it moves back to the start.</summary>
    public void Stop()
    {
        IsPlaying = false;
        Rewind();
    }

    protected override void OnDisable() => IsPlaying = false;

    protected override void OnAnimate()
    {
        if (!IsPlaying)
            return;
        var last = m_time;
        m_time += Stage.Time.Delta;
        foreach (var (from, to, apply, easing) in m_spans)
        {
            if (m_time >= from && last < to)
                apply(easing(Math.Clamp((m_time - from) / (to - from), 0, 1)));
        }
        foreach (var (time, act) in m_acts)
        {
            if (time < m_time && time >= last)
                act();
            if (!IsPlaying)
                return;
        }
        if (m_time <= Length)
            return;
        IsPlaying = false;
        Ended?.Invoke();
    }

    private void Rewind()
    {
        m_time = 0;
        // In reverse, so that where several spans change the same value, the first one's start applies.
        for (var i = m_spans.Count - 1; i >= 0; i--)
            m_spans[i].Apply(m_spans[i].Easing(0));
    }
}

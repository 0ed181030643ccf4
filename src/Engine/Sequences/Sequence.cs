using System.Collections;

namespace CrumbClub.Engine;

/// <summary>
/// Steps that run over several frames. A step may yield null (next frame), a <see cref="Wait"/>, a task,
/// further steps or another sequence.
/// </summary>
public sealed class Sequence : Wait
{
    private readonly Stack<IEnumerator> m_steps = new();
    private Wait? m_wait;
    private bool m_isStepping;
    private bool m_stopAfterStep;
    private long m_lastFrame = -1;

    internal Sequence(Component owner, IEnumerator steps)
    {
        Owner = owner;
        m_steps.Push(steps);
    }

    public bool IsRunning => m_steps.Count > 0;

    internal Component Owner { get; }

    internal bool WaitsForFrameEnd => ReferenceEquals(m_wait, EndOfFrame);

    /// <summary>Ends it where it stands; its finally blocks run.</summary>
    public void Stop()
    {
        m_wait = null;
        // An iterator can't be disposed while it runs, so a sequence that stops itself ends after its step.
        if (m_isStepping)
        {
            m_stopAfterStep = true;
            return;
        }
        if (!m_steps.TryPop(out var steps))
            return;
        try
        {
            (steps as IDisposable)?.Dispose();
        }
        finally
        {
            Stop();
        }
    }

    internal override bool IsOver(Stage stage) => !IsRunning;

    internal void Step(Stage stage)
    {
        if (m_isStepping || (m_lastFrame == stage.Time.Frame && !WaitsForFrameEnd))
            return;
        m_isStepping = true;
        try
        {
            // Within the try block, since a condition or a task may throw.
            if (m_wait is not null && !m_wait.IsOver(stage))
                return;
            m_lastFrame = stage.Time.Frame;
            m_wait = null;
            Advance(stage);
        }
        catch
        {
            m_stopAfterStep = true;
            throw;
        }
        finally
        {
            m_isStepping = false;
            if (m_stopAfterStep)
                Stop();
        }
    }

    private void Advance(Stage stage)
    {
        while (!m_stopAfterStep && m_steps.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
            {
                m_steps.Pop();
                (steps as IDisposable)?.Dispose();
                continue;
            }

            switch (steps.Current)
            {
                case null:
                    return;
                case IEnumerator inner:
                    m_steps.Push(inner);
                    continue;
                case Task task:
                    m_wait = For(task);
                    break;
                case Wait wait:
                    m_wait = wait;
                    break;
                default:
                    throw new InvalidOperationException($"A sequence cannot wait for {steps.Current}.");
            }

            m_wait.Begin(stage);
            if (m_wait is Sequence { IsRunning: false })
            {
                m_wait = null;
                continue;
            }
            return;
        }
    }
}

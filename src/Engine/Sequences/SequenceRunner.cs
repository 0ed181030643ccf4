/*
 * Starts sequences at once and then steps them from one list, which keeps their order. Stopping a
 * sequence only empties it; Run drops the empty ones after its loop, so indexes stay valid while
 * steps start or stop others.
 */
using System.Collections;

namespace CrumbClub.Engine;

/// <summary>Steps all sequences once a frame, in the order in which they began.</summary>
public sealed class SequenceRunner
{
    private readonly Stage m_stage;
    private readonly List<Sequence> m_running = [];

    internal SequenceRunner(Stage stage) => m_stage = stage;

    /// <summary>
    /// Runs the steps up to their first wait before returning, so the sequence may be over already.
    /// </summary>
    internal Sequence Start(Component owner, IEnumerator steps)
    {
        var sequence = new Sequence(owner, steps);
        if (owner.IsEnding || !owner.Object.ActiveInHierarchy)
        {
            m_stage.Report(new InvalidOperationException(
                $"\"{owner.Object.Name}\" is asleep and cannot start a sequence."), owner);
            // Once emptied, a sequence that yields this one goes straight on.
            sequence.Stop();
            return sequence;
        }
        m_running.Add(sequence);
        Step(sequence);
        return sequence;
    }

    internal void StopAll(Component owner)
    {
        // By index, since a finally block run by Stop may start a sequence and lengthen the list.
        for (var i = 0; i < m_running.Count; i++)
        {
            if (!ReferenceEquals(m_running[i].Owner, owner))
                continue;
            try
            {
                m_running[i].Stop();
            }
            catch (Exception exception) when (m_stage.Report(exception, owner))
            {
            }
        }
    }

    /// <summary>One step each; those that begin meanwhile have made theirs already.</summary>
    internal void Run(bool atFrameEnd)
    {
        var count = m_running.Count;
        for (var i = 0; i < count; i++)
        {
            // Whoever waits for EndOfFrame is passed over unless atFrameEnd is true.
            if (m_running[i].IsRunning && m_running[i].WaitsForFrameEnd == atFrameEnd)
                Step(m_running[i]);
        }
        m_running.RemoveAll(static sequence => !sequence.IsRunning);
    }

    private void Step(Sequence sequence)
    {
        // A fault is held here only if Report returns true; otherwise it reaches the caller.
        try
        {
            sequence.Step(m_stage);
        }
        catch (Exception exception) when (m_stage.Report(exception, sequence.Owner))
        {
        }
    }
}

using System.Collections;

namespace CrumbClub.Core;

/// <summary>
/// Runs sequences, updated by its owner once a frame. A step may yield null (to wait one frame), a whole number of
/// frames, a time, or another sequence.
/// </summary>
public sealed class RoutineScheduler
{
    private RoutineNode? m_first;

    /// <summary>The next node of the update in progress. Kept in a field, since the running step may stop that node.</summary>
    private RoutineNode? m_next;

    private int m_currentFrame;
    private float m_currentTime;

    /// <summary>Takes the sequence's first step at once. The callback comes when it has ended by itself.</summary>
    public RoutineNode? StartRoutine(IEnumerator? fiber, Action? callback = null)
    {
        if (fiber is null)
            return null;
        var node = RoutineNode.Get(fiber);
        node.Callback = callback;
        AddRoutine(node);
        UpdateRoutine(node);
        return node;
    }

    public void UpdateAllRoutines(int frame, float time)
    {
        m_currentFrame = frame;
        m_currentTime = time;
        m_next = m_first;
        while (m_next is { } node)
        {
            m_next = node.ListNext;
            if (IsDue(node))
                UpdateRoutine(node);
        }
    }

    /// <summary>Ends a sequence, and first whatever it waits for.</summary>
    public void StopRoutine(RoutineNode? node)
    {
        // A finished node may still be referenced by a sequence that waited for it.
        if (node is null or { Finished: true } or { Interrupted: true })
            return;
        StopRoutine(node.WaitForRoutine);
        node.Interrupted = true;
        RemoveRoutine(node);
    }

    public void StopAllRoutines()
    {
        var node = m_first;
        m_first = m_next = null;
        while (node is not null)
        {
            var next = node.ListNext;
            node.Interrupted = true;
            node.Release();
            node = next;
        }
    }

    public bool HasRoutines() => m_first is not null;

    private void AddRoutine(RoutineNode node)
    {
        node.ListNext = m_first;
        if (m_first is not null)
            m_first.ListPrevious = node;
        m_first = node;
    }

    private void RemoveRoutine(RoutineNode node)
    {
        if (ReferenceEquals(m_first, node))
            m_first = node.ListNext;
        if (ReferenceEquals(m_next, node))
            m_next = node.ListNext;
        if (node.ListPrevious is not null)
            node.ListPrevious.ListNext = node.ListNext;
        if (node.ListNext is not null)
            node.ListNext.ListPrevious = node.ListPrevious;
        node.ListPrevious = node.ListNext = null;
        node.Release();
    }

    private bool IsDue(RoutineNode node)
    {
        if (node.WaitForFrame >= 0 && node.WaitForFrame <= m_currentFrame)
        {
            node.WaitForFrame = -1;
            return true;
        }
        if (node.WaitForTime >= 0 && node.WaitForTime <= m_currentTime)
        {
            node.WaitForTime = -1;
            return true;
        }
        if (node.WaitForRoutine is not { Finished: true })
            return false;
        node.WaitForRoutine = null;
        return true;
    }

    private void UpdateRoutine(RoutineNode node)
    {
        var fiber = node.Fiber!;
        var goesOn = fiber.MoveNext();
        // The step may have stopped its own sequence.
        if (!ReferenceEquals(node.Fiber, fiber) || node.Interrupted)
            return;
        if (!goesOn)
        {
            node.Finished = true;
            node.Callback?.Invoke();
            // The callback may have stopped all sequences and started another that reuses this node.
            if (ReferenceEquals(node.Fiber, fiber) && !node.Interrupted)
                RemoveRoutine(node);
            return;
        }
        switch (fiber.Current)
        {
            case null:
                node.WaitForFrame = m_currentFrame + 1;
                break;
            case int frames:
                node.WaitForFrame = m_currentFrame + frames;
                break;
            case float time:
                node.WaitForTime = m_currentTime + time;
                break;
            case RoutineNode other:
                node.WaitForRoutine = other;
                break;
            case IEnumerator inner:
                node.WaitForRoutine = StartRoutine(inner);
                break;
            default:
                throw new ArgumentException($"RoutineScheduler cannot wait for a {fiber.Current.GetType().Name}.");
        }
    }
}

using System.Collections;

namespace CrumbClub.Core;

/// <summary>
/// One sequence of a <see cref="RoutineScheduler"/>. Released nodes are pooled and reused: add a reference to keep one.
/// </summary>
public sealed class RoutineNode
{
    private const int c_notWaiting = -1;

    private static readonly ObjectPool<RoutineNode> s_objectPool = new();

    private RoutineNode? m_waitForRoutine;
    private int m_refCount;

    public RoutineNode? ListPrevious { get; internal set; }

    public RoutineNode? ListNext { get; internal set; }

    public IEnumerator? Fiber { get; private set; }

    public bool Finished { get; internal set; }

    public bool Interrupted { get; internal set; }

    /// <summary>The frame from which it goes on; negative when it waits for none.</summary>
    public int WaitForFrame { get; internal set; } = c_notWaiting;

    /// <summary>The time from which it goes on; negative when it waits for none.</summary>
    public float WaitForTime { get; internal set; } = c_notWaiting;

    public Action? Callback { get; internal set; }

    /// <summary>The sequence that has to finish first. If its node was released already, the wait is one frame.</summary>
    public RoutineNode? WaitForRoutine
    {
        get => m_waitForRoutine;
        internal set
        {
            m_waitForRoutine?.Release();
            m_waitForRoutine = null;
            if (value is null)
                return;
            if (value.m_refCount > 0)
            {
                value.AddReference();
                m_waitForRoutine = value;
            }
            else
            {
                WaitForFrame = 1;
            }
        }
    }

    public static RoutineNode Get(IEnumerator fiber)
    {
        var node = s_objectPool.Get();
        node.Fiber = fiber;
        node.m_refCount = 1;
        return node;
    }

    public void AddReference() => m_refCount++;

    /// <summary>Gives one reference back; the last one ends the sequence and frees the node.</summary>
    public void Release()
    {
        if (--m_refCount != 0)
            return;
        (Fiber as IDisposable)?.Dispose();
        ListPrevious = ListNext = null;
        Fiber = null;
        Callback = null;
        Finished = Interrupted = false;
        WaitForRoutine = null;
        WaitForFrame = c_notWaiting;
        WaitForTime = c_notWaiting;
        s_objectPool.Release(this);
    }
}

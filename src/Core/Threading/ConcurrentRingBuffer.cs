using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace CrumbClub.Core;

/// <summary>A queue of fixed capacity for any number of threads. No lock is taken, nothing is allocated.</summary>
public sealed class ConcurrentRingBuffer<T>
{
    private readonly Node[] m_buffer;
    private readonly int m_modMask;
    private PaddedLong m_head;
    private PaddedLong m_tail;

    /// <summary>The capacity is rounded up to a power of two.</summary>
    public ConcurrentRingBuffer(int capacity)
    {
        m_buffer = new Node[BitOperations.RoundUpToPowerOf2((uint)capacity)];
        m_modMask = m_buffer.Length - 1;
        for (var i = 0; i < m_buffer.Length; i++)
        {
            m_buffer[i].Head = new PaddedLong(-1);
            m_buffer[i].Tail = new PaddedLong(i);
        }
    }

    /// <summary>Adds an item, spinning until there is room.</summary>
    public void Enqueue(T item)
    {
        while (!TryEnqueue(item))
            Thread.SpinWait(1);
    }

    /// <summary>Adds an item unless the queue is full at the moment.</summary>
    public bool TryEnqueue(T item)
    {
        while (true)
        {
            var tail = m_tail.ReadAcquireFence();
            ref var node = ref m_buffer[tail & m_modMask];
            if (node.Tail.ReadAcquireFence() != tail)
                return false;
            if (!m_tail.AtomicCompareExchange(tail + 1, tail))
                continue;
            node.Data = item;
            node.Head.WriteReleaseFence(tail);
            return true;
        }
    }

    /// <summary>Takes the oldest item, spinning until there is one.</summary>
    public T Dequeue()
    {
        T? item;
        while (!TryDequeue(out item))
            Thread.SpinWait(1);
        return item;
    }

    /// <summary>Takes the oldest item unless there is none at the moment.</summary>
    public bool TryDequeue([MaybeNullWhen(false)] out T item)
    {
        while (true)
        {
            var head = m_head.ReadAcquireFence();
            ref var node = ref m_buffer[head & m_modMask];
            if (node.Head.ReadAcquireFence() != head)
            {
                item = default;
                return false;
            }
            if (!m_head.AtomicCompareExchange(head + 1, head))
                continue;
            item = node.Data!;
            node.Data = default;
            node.Tail.WriteReleaseFence(head + m_buffer.Length);
            return true;
        }
    }

    private struct Node
    {
        public T? Data;

        /// <summary>The position whose item the slot holds.</summary>
        public PaddedLong Head;

        /// <summary>The position at which the slot may be written next.</summary>
        public PaddedLong Tail;
    }
}

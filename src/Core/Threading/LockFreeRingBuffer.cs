using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace CrumbClub.Core;

/// <summary>A queue of fixed capacity from exactly one thread to exactly one other.</summary>
public sealed class LockFreeRingBuffer<T>
{
    private readonly T?[] m_buffer;
    private readonly int m_modMask;
    private PaddedLong m_consumerCursor;
    private PaddedLong m_producerCursor;

    /// <summary>The capacity is rounded up to a power of two.</summary>
    public LockFreeRingBuffer(int capacity)
    {
        m_buffer = new T?[BitOperations.RoundUpToPowerOf2((uint)capacity)];
        m_modMask = m_buffer.Length - 1;
    }

    /// <summary>Adds an item, spinning until there is room.</summary>
    public void Enqueue(T item)
    {
        while (!TryEnqueue(item))
            Thread.SpinWait(1);
    }

    public bool TryEnqueue(T item)
    {
        var place = m_producerCursor.ReadUnfenced();
        if (place == m_consumerCursor.ReadAcquireFence() + m_buffer.Length)
            return false;
        m_buffer[place & m_modMask] = item;
        m_producerCursor.WriteReleaseFence(place + 1);
        return true;
    }

    /// <summary>Takes the oldest item, spinning until there is one.</summary>
    public T Dequeue()
    {
        T? item;
        while (!TryDequeue(out item))
            Thread.SpinWait(1);
        return item;
    }

    public bool TryDequeue([MaybeNullWhen(false)] out T obj)
    {
        var place = m_consumerCursor.ReadUnfenced();
        if (place == m_producerCursor.ReadAcquireFence())
        {
            obj = default;
            return false;
        }
        ref var slot = ref m_buffer[place & m_modMask];
        obj = slot!;
        slot = default;
        m_consumerCursor.WriteReleaseFence(place + 1);
        return true;
    }

    /// <summary>Drops every item present; only the consumer may.</summary>
    public void Clear()
    {
        while (TryDequeue(out _))
        {
        }
    }
}

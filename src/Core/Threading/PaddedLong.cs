using System.Globalization;
using System.Runtime.InteropServices;

namespace CrumbClub.Core;

/// <summary>A number shared between threads, alone on its cache line to avoid false sharing.</summary>
[StructLayout(LayoutKind.Explicit, Size = 2 * CacheLineSize)]
public struct PaddedLong(long value)
{
    public const int CacheLineSize = 64;

    [FieldOffset(CacheLineSize)]
    private long m_value = value;

    public readonly long ReadUnfenced() => m_value;

    /// <summary>Later reads and writes are never reordered before this one.</summary>
    public long ReadAcquireFence() => Volatile.Read(ref m_value);

    public long ReadFullFence()
    {
        Interlocked.MemoryBarrier();
        return Volatile.Read(ref m_value);
    }

    /// <summary>Earlier reads and writes are never reordered after this one.</summary>
    public void WriteReleaseFence(long newValue) => Volatile.Write(ref m_value, newValue);

    public void WriteFullFence(long newValue) => Interlocked.Exchange(ref m_value, newValue);

    public void WriteUnfenced(long newValue) => m_value = newValue;

    /// <summary>Stores the new value if the old one is <paramref name="comparand"/>; true when it was.</summary>
    public bool AtomicCompareExchange(long newValue, long comparand) =>
        Interlocked.CompareExchange(ref m_value, newValue, comparand) == comparand;

    public long AtomicExchange(long newValue) => Interlocked.Exchange(ref m_value, newValue);

    public long AtomicAddAndGet(long delta) => Interlocked.Add(ref m_value, delta);

    public long AtomicIncrementAndGet() => Interlocked.Increment(ref m_value);

    public long AtomicDecrementAndGet() => Interlocked.Decrement(ref m_value);

    public override string ToString() => ReadFullFence().ToString(CultureInfo.InvariantCulture);
}

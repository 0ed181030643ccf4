namespace CrumbClub.Core;

/// <summary>Lists for short use on any thread. It keeps no more free ones than its capacity.</summary>
public sealed class ConcurrentListPool<T>(int capacity)
{
    private readonly ConcurrentRingBuffer<List<T>> m_pool = new(capacity);

    public List<T> Get() => m_pool.TryDequeue(out var list) ? list : [];

    public void Release(List<T> toRelease)
    {
        toRelease.Clear();
        m_pool.TryEnqueue(toRelease);
    }
}

using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Lends copies of a template, to avoid allocations during play. They are inactive and not yet placed.</summary>
public class PoolingSceneObjectSystem
{
    private readonly PoolableObject? m_poolableObject;
    private readonly SceneObject m_poolParent;

    public PoolingSceneObjectSystem(PoolableObject? poolable, SceneObject parent, int initialCount)
    {
        m_poolableObject = poolable;
        m_poolParent = parent;
        if (poolable is null)
            return;
        for (var i = 0; i < initialCount; i++)
            Pool.Add(Make());
    }

    /// <summary>Free ones, in the order in which they came back.</summary>
    protected List<PoolableObject> Pool { get; } = [];

    /// <summary>Lent ones, the oldest first.</summary>
    protected List<PoolableObject> UsedPool { get; } = [];

    public PoolableObject GetPoolable() => Lend(TakeFree() ?? Make());

    /// <summary>Never lends more than that many: the one lent longest ago is taken away for the next.</summary>
    public PoolableObject GetPoolableReuse(int maxCount)
    {
        if (TakeFree() is { } free)
            return Lend(free);
        if (UsedPool.Count < maxCount)
            return Lend(Make());
        var oldest = UsedPool[0];
        oldest.ResetReadyForReuse();
        UsedPool.RemoveAt(0);
        return Lend(oldest);
    }

    public void ReturnToPool(PoolableObject? poolable)
    {
        if (poolable == null || m_poolParent == null)
            return;
        poolable.ResetReadyForReuse();
        poolable.Object.SetParent(m_poolParent);
        UsedPool.Remove(poolable);
        if (!Pool.Contains(poolable))
            Pool.Add(poolable);
    }

    private PoolableObject? TakeFree()
    {
        if (Pool.Count == 0)
            return null;
        var free = Pool[0];
        Pool.RemoveAt(0);
        return free;
    }

    private PoolableObject Lend(PoolableObject poolable)
    {
        UsedPool.Add(poolable);
        return poolable;
    }

    private PoolableObject Make()
    {
        var template = m_poolableObject ?? throw new InvalidOperationException("The pool has no template.");
        var copy = template.Object.Clone(m_poolParent, keepWorldPlace: true).Get<PoolableObject>()!;
        copy.Initialize();
        copy.Object.SetActive(false);
        return copy;
    }
}

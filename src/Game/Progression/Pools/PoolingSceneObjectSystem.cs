/*
 * Lends out copies of a template and takes them back, so that they are reused instead of cloned
 * each time. Lend enters a copy in Used, ReturnToPool moves it to Free, and GetPoolable clones
 * only when Free is empty. A pool may be made without a template if a subclass brings one with
 * each request, but then GetPoolable throws once nothing is free.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Copies of one template that are lent out hidden and unplaced, and taken back.</summary>
public class PoolingSceneObjectSystem
{
    private readonly PoolableObject? m_template;
    private readonly SceneObject m_poolParent;

    public PoolingSceneObjectSystem(PoolableObject? template, SceneObject parent, int initialCount)
    {
        m_template = template;
        m_poolParent = parent;
        if (template == null)
            return;
        for (var i = 0; i < initialCount; i++)
            Free.Add(Create());
    }

    /// <summary>Longest free first.</summary>
    protected List<PoolableObject> Free { get; } = [];

    /// <summary>Longest lent first.</summary>
    protected List<PoolableObject> Used { get; } = [];

    public PoolableObject GetPoolable() => Lend(Free.Count > 0 ? TakeFirst(Free) : Create());

    /// <summary>Never lends more than so many: the oldest one moves on to its next task.</summary>
    public PoolableObject GetPoolableReuse(int maxCount)
    {
        // The limit matters only when nothing is free. With a limit of 3 and a, b, c lent, a is
        // reset and moves to the end: b, c, a.
        if (Free.Count > 0 || Used.Count < maxCount)
            return GetPoolable();
        Used[0].ResetReadyForReuse();
        return Lend(TakeFirst(Used));
    }

    public void ReturnToPool(PoolableObject? poolable)
    {
        if (poolable == null || m_poolParent.IsDestroyed)
            return;
        poolable.ResetReadyForReuse();
        poolable.Object.SetParent(m_poolParent);
        Used.Remove(poolable);
        // A copy returned twice must not stand in Free twice, or two borrowers would get the same
        // one.
        if (!Free.Contains(poolable))
            Free.Add(poolable);
    }

    /// <summary>A hidden copy that stands where its template stands.</summary>
    protected static T Copy<T>(T template, SceneObject parent) where T : PoolableObject
    {
        var copy = template.Object.Clone(parent);
        copy.Transform.Position = template.Transform.Position;
        copy.Transform.Rotation = template.Transform.Rotation;
        return copy.Get<T>()!;
    }

    protected PoolableObject Lend(PoolableObject poolable)
    {
        Used.Add(poolable);
        return poolable;
    }

    private static PoolableObject TakeFirst(List<PoolableObject> list)
    {
        var first = list[0];
        list.RemoveAt(0);
        return first;
    }

    private PoolableObject Create()
    {
        var copy = Copy(
            m_template ?? throw new InvalidOperationException("This pool was made without a template."), m_poolParent);
        // Runs for a new copy only; a returned one goes through ResetReadyForReuse instead.
        copy.Initialize();
        copy.Object.SetActive(false);
        return copy;
    }
}

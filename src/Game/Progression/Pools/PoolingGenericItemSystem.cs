using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>One pool for all kinds of an item. The template comes with every wish; copies are told apart by their id.</summary>
public class PoolingGenericItemSystem<T>(PoolableObject? template, SceneObject parent, int initialCount)
    : PoolingSceneObjectSystem(template, parent, initialCount)
    where T : ItemPoolableObject
{
    /// <summary>A hidden copy at the parent's origin.</summary>
    public T? GetPooledItemObjectByTemplate(T? template, SceneObject parent)
    {
        if (template == null)
        {
            EngineLog.Error("There is no template to take a pooled item from.");
            return null;
        }

        var item = TakeFree(template.ID) ?? Create(template, parent);
        item.Object.SetParent(parent);
        item.Transform.LocalPosition = Vector2.Zero;
        Lend(item);
        return item;
    }

    private static T Create(T template, SceneObject parent)
    {
        var copy = Copy(template, parent);
        copy.Object.SetActive(false);
        return copy;
    }

    private T? TakeFree(string id)
    {
        for (var i = 0; i < Free.Count; i++)
        {
            if (Free[i] is not T item || item.ID != id)
                continue;
            Free.RemoveAt(i);
            return item;
        }
        return null;
    }
}

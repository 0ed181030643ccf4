using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Lends copies of many templates, told apart by their ids.</summary>
public abstract class PoolingGenericItemSystem<T>(T? poolable, SceneObject parent, int initialCount)
    : PoolingSceneObjectSystem(poolable, parent, initialCount)
    where T : ItemPoolableObject
{
    /// <summary>A free copy of that template, or a new one, at the place of its new parent. None without a template.</summary>
    public T? GetPooledItemObjectByTemplate(T? template, SceneObject parent)
    {
        if (template == null)
        {
            EngineLog.Error($"There is no template for the {typeof(T).Name} to show.");
            return null;
        }

        var copy = Pool.Find(free => ((T)free).ID == template.ID) as T;
        if (copy is null)
        {
            copy = template.Object.Clone(parent, keepWorldPlace: true).Get<T>()!;
            copy.Object.SetActive(false);
        }
        copy.Object.SetParent(parent);
        copy.Transform.LocalPosition = default;
        Pool.Remove(copy);
        UsedPool.Add(copy);
        return copy;
    }
}

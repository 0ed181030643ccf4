using System.Reflection;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>A component that exists once. Like the scene tree, it belongs to the thread that runs the game.</summary>
[ExecutionOrder(ExecutionOrder.Singleton)]
public abstract class BaseSingleton<T> : Component where T : BaseSingleton<T>, new()
{
    private static readonly SingletonFlagsAttribute? s_cachedAttributes = typeof(T).GetCustomAttribute<SingletonFlagsAttribute>();

    [ThreadStatic]
    private static T? s_instance;

    /// <summary>The one instance, found or created as its class allows; null while no game runs.</summary>
    public static T Instance
    {
        get
        {
            if (s_instance == null && Stage.Exists)
                s_instance = FindOrCreate();
            return s_instance!;
        }
    }

    /// <summary>Whether there is one already; this neither searches nor creates.</summary>
    public static bool Exists => s_instance != null;

    private static CreationFlags Flags => s_cachedAttributes?.CreationProperties ?? throw new AccessViolationException(
        $"Creating Singleton: {typeof(T).Name}. Singleton is missing SingletonFlagsAttribute!");

    protected override void OnWake()
    {
        if (s_instance != null && !ReferenceEquals(s_instance, this))
        {
            Destroy();
            throw new AccessViolationException($"Multiple instances of singleton (type:{typeof(T).Name}) detected! Very strange!");
        }

        s_instance = (T)this;
        if (Flags.HasFlag(CreationFlags.DontDestroyOnLoad) && Object.Parent is not null)
            Object.SetParent(null);
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(s_instance, this))
            s_instance = null;
    }

    private static T FindOrCreate()
    {
        if (Flags.HasFlag(CreationFlags.AllowFindObjects))
        {
            // One that stands in the scene may not have woken yet, so the stage's live components are not enough.
            var found = new List<T>();
            foreach (var root in Stage.Current.Roots)
                root.GetAllInChildren(found);
            if (found.Count == 1)
                return found[0];
            if (found.Count > 1)
            {
                var names = string.Join(", ", found.Select(component => component.Object.Name));
                throw new AccessViolationException($"Multiple instances of {typeof(T).Name} attached to {names} objects: ");
            }
        }

        return Flags.HasFlag(CreationFlags.AllowAutomaticCreation)
            ? new SceneObject(typeof(T).Name).Add<T>()
            : throw new AccessViolationException(
                $"Creating Singleton: {typeof(T).Name} these should be instantiated in the scene not at runtime");
    }
}

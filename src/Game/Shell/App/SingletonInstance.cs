using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>A manager that stands somewhere in the scene tree and exists once. Whoever needs it asks for <see cref="Instance"/>.</summary>
public abstract class SingletonInstance<T> : Component where T : SingletonInstance<T>
{
    // Weak, because a component that never woke gets no OnDestroy to remove itself, and would keep its scene tree in memory.
    [ThreadStatic]
    private static List<WeakReference<T>>? s_candidates;

    [ThreadStatic]
    private static WeakReference<T>? s_instance;

    protected SingletonInstance() => (s_candidates ??= []).Add(new WeakReference<T>((T)this));

    /// <summary>The one on an active object; none when there is none, or more than one.</summary>
    public static T? Instance => Known ?? FindInstance();

    /// <summary>Whether it has been found before and still exists; this doesn't search.</summary>
    public static bool HasInstance => Known is not null;

    private static T? Known => s_instance is { } known && known.TryGetTarget(out var instance) && !instance.IsDestroyed ? instance : null;

    private static T? FindInstance()
    {
        s_instance = null;
        if (s_candidates is null)
            return null;
        var found = new List<T>();
        for (var i = s_candidates.Count - 1; i >= 0; i--)
        {
            if (!s_candidates[i].TryGetTarget(out var candidate) || candidate.IsDestroyed)
                s_candidates.RemoveAt(i);
            else if (candidate.Object is { ActiveInHierarchy: true })
                found.Add(candidate);
        }
        if (found.Count > 1)
        {
            foreach (var duplicate in found)
                EngineLog.Error($"Multiple of the same SingletonInstance: {typeof(T).Name}, on: {duplicate.Object.Name}");
            return null;
        }

        if (found.Count == 0)
            return null;
        s_instance = new WeakReference<T>(found[0]);
        return found[0];
    }
}

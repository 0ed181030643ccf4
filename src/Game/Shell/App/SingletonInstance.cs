using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>A manager that stands somewhere in the scene tree and exists once. Whoever needs it asks for <see cref="Instance"/>.</summary>
public abstract class SingletonInstance<T> : Component where T : SingletonInstance<T>
{
    [ThreadStatic]
    private static List<T>? s_candidates;

    [ThreadStatic]
    private static T? s_instance;

    protected SingletonInstance() => (s_candidates ??= []).Add((T)this);

    /// <summary>The one on an active object; none when there is none, or more than one.</summary>
    public static T? Instance => s_instance == null ? s_instance = FindInstance() : s_instance;

    /// <summary>Whether it has been found before and still exists; this doesn't search.</summary>
    public static bool HasInstance => s_instance != null;

    private static T? FindInstance()
    {
        if (s_candidates is null)
            return null;
        s_candidates.RemoveAll(candidate => candidate.IsDestroyed);
        var found = s_candidates.FindAll(candidate => candidate.Object is { ActiveInHierarchy: true });
        if (found.Count > 1)
        {
            foreach (var duplicate in found)
                EngineLog.Error($"Multiple of the same SingletonInstance: {typeof(T).Name}, on: {duplicate.Object.Name}");
            return null;
        }

        return found.Count == 1 ? found[0] : null;
    }
}

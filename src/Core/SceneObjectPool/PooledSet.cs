using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>The free copies of one template, and the sleeping copy from which further ones are made.</summary>
internal sealed class PooledSet
{
    private readonly WeakReference<EngineObject> m_source;

    public PooledSet(EngineObject source, SceneObject home)
    {
        m_source = new WeakReference<EngineObject>(source);
        var original = ObjectPoolScope.ObjectOf(source);
        // The copy must be asleep from the start, so that nothing in it wakes.
        var wasActive = original.ActiveSelf;
        original.SetActive(false);
        Template = original.Clone(home);
        Mark(Template, source);
        original.SetActive(wasActive);
    }

    /// <summary>The copy that came back last is the first to go out.</summary>
    public List<SceneObject> Free { get; } = [];

    public SceneObject Template { get; }

    /// <summary>The source object was destroyed with its scene, so the set will not be used again.</summary>
    public bool IsOrphaned => !m_source.TryGetTarget(out var source) || source.IsDestroyed;

    public SceneObject CloneTemplate(EngineObject source, SceneObject? parent)
    {
        var copy = Template.Clone(parent);
        Mark(copy, source);
        return copy;
    }

    public void Destroy()
    {
        foreach (var copy in Free)
            copy.Destroy();
        Template.Destroy();
    }

    private static void Mark(SceneObject copy, EngineObject source)
    {
        copy.Name = ObjectPoolScope.GetSourceName(source);
        if (source is Poolable)
            copy.Get<Poolable>()!.SourceInstanceID = source.InstanceId;
    }
}

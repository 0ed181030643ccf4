using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>The base of views that are reused: it knows its scope, and hears when it is taken and given back.</summary>
public abstract class Poolable : Component
{
    /// <summary>Set on the template: the scope in which its copies are pooled.</summary>
    public int PoolScopeID { get; set; } = ObjectPoolScope.GenericScopeID;

    /// <summary>The template this is a copy of, or -1.</summary>
    internal int SourceInstanceID { get; set; } = -1;

    /// <summary>Before the copy is shown; fill it here.</summary>
    protected internal virtual void OnSpawn()
    {
    }

    /// <summary>After the copy was hidden; let go of its content here.</summary>
    protected internal virtual void OnDespawn()
    {
    }
}

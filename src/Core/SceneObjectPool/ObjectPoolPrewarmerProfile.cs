using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Lists the copies that a scope is to hold before they are needed. It serves one open scope at a time.</summary>
public sealed class ObjectPoolPrewarmerProfile
{
    public string Name { get; init; } = "PrewarmerProfile";

    public List<(Poolable? Source, uint Count)> PoolablePrewarmData { get; init; } = [];

    public List<(Component? Source, uint Count)> ComponentPrewarmData { get; init; } = [];

    public List<(SceneObject? Source, uint Count)> SceneObjectPrewarmData { get; init; } = [];

    /// <summary>The open scope that uses this profile.</summary>
    public int ActiveScopeID { get; internal set; } = ObjectPoolScope.InvalidScopeID;

    /// <summary>Fills the scope, as far as the frame rate allows in each frame; 0 fills it at once.</summary>
    public IEnumerator Prewarm(ObjectPoolScope scope, uint fpsTarget)
    {
        using var prewarming = scope.BeginPrewarm();
        foreach (var (source, count) in PoolablePrewarmData)
            if (count > 0 && source != null)
                yield return scope.Prewarm(source, source.Object.Name, count, fpsTarget);
        foreach (var (source, count) in ComponentPrewarmData)
            if (count > 0 && source != null)
                yield return scope.Prewarm(source, source.Object.Name, count, fpsTarget);
        foreach (var (source, count) in SceneObjectPrewarmData)
            if (count > 0 && source != null)
                yield return scope.Prewarm(source, source.Name, count, fpsTarget);
    }

    public override string ToString() => Name;
}

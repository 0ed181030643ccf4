using System.Collections;
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>A group of pools that are disposed of together: one for each template that was copied in this scope.</summary>
public sealed partial class ObjectPoolScope
{
    /// <summary>No open scope.</summary>
    public const int InvalidScopeID = -2;

    /// <summary>The scope that is always open.</summary>
    public const int GenericScopeID = -1;

    private readonly ObjectPoolManager m_manager;
    private readonly Dictionary<int, PooledSet> m_poolSets = [];
    private ObjectPoolPrewarmerProfile? m_prewarmerProfile;

    internal ObjectPoolScope(ObjectPoolManager manager, int scopeID, ObjectPoolPrewarmerProfile? profile)
    {
        m_manager = manager;
        ScopeID = scopeID;
        m_prewarmerProfile = profile;
        if (profile is not null)
            profile.ActiveScopeID = scopeID;
    }

    public int ScopeID { get; }

    /// <summary>How many still use the scope.</summary>
    public int ScopeCounter { get; private set; } = 1;

    public PrewarmState PrewarmStatus { get; private set; }

    public SceneObject SpawnGeneric(SceneObject source, SceneObject? parent, bool setActive = true) =>
        Spawn(source, parent, setActive);

    public SceneObject SpawnGeneric(SceneObject source, Vector2 position, float rotation, bool setActive = true) =>
        Spawn(source, position, rotation, setActive);

    public T SpawnGeneric<T>(T source, SceneObject? parent, bool setActive = true)
        where T : Component => Spawn(source, parent, setActive).Get<T>()!;

    public T SpawnGeneric<T>(T source, Vector2 position, float rotation, bool setActive = true)
        where T : Component => Spawn(source, position, rotation, setActive).Get<T>()!;

    public T SpawnPoolable<T>(T source, SceneObject? parent, bool setActive = true)
        where T : Poolable => SpawnGeneric(source, parent, setActive);

    public T SpawnPoolable<T>(T source, Vector2 position, float rotation, bool setActive = true)
        where T : Poolable => SpawnGeneric(source, position, rotation, setActive);

    /// <summary>Takes a copy back; what was never lent by this scope is destroyed.</summary>
    public void Despawn(EngineObject instance)
    {
        var copy = ObjectOf(instance);
        var poolable = instance as Poolable;
        var sourceID = poolable?.SourceInstanceID ?? ParseSourceName(copy.Name);
        if (!m_poolSets.TryGetValue(sourceID, out var set))
        {
            Log.Warning(
                LogID.SCENE_OBJECT_POOL,
                "Attempting to return non registered object to pool. Did you forget to spawn from ObjectPool?");
            copy.Destroy();
            return;
        }
        if (set.Free.Contains(copy))
        {
            Log.Warning(LogID.SCENE_OBJECT_POOL, "\"{0}\" has been returned to its pool already.", copy.Name);
            return;
        }

        CancelDelayedDespawn(instance);
        copy.SetActive(false);
        poolable?.OnDespawn();
        copy.SetParent(m_manager.Object, keepWorldPlace: false);
        set.Free.Add(copy);
    }

    /// <summary>Fills the pools as the profile says; null when that was done, is under way, or there is no profile.</summary>
    public IEnumerator? PrewarmPool(uint targetFPS = 0) =>
        PrewarmStatus == PrewarmState.NoPrewarm ? m_prewarmerProfile?.Prewarm(this, targetFPS) : null;

    /// <summary>Destroys every free copy and whatever was to be given back later.</summary>
    public void DisposeScope()
    {
        if (m_prewarmerProfile is not null)
            m_prewarmerProfile.ActiveScopeID = InvalidScopeID;
        m_prewarmerProfile = null;
        foreach (var set in m_poolSets.Values)
            set.Destroy();
        m_poolSets.Clear();
        DisposeDelayedDespawns();
    }

    /// <summary>The name of a template's copies: its instance id, by which <see cref="Despawn"/> finds their pool.</summary>
    internal static string GetSourceName(EngineObject source) => StringUtils.Format("{0:X}", source.InstanceId);

    internal static SceneObject ObjectOf(EngineObject target) => target as SceneObject ?? ((Component)target).Object;

    internal void AddUser(ObjectPoolPrewarmerProfile? profile)
    {
        ScopeCounter++;
        if (profile is null || ReferenceEquals(profile, m_prewarmerProfile))
            return;
        Log.Warning(
            LogID.SCENE_OBJECT_POOL,
            "Another prewarmer profile ({1}) is already assigned for scope '{0}'. Ignoring profile ({2}).",
            ObjectPoolManager.GetScopeName(ScopeID), m_prewarmerProfile, profile);
    }

    internal int RemoveUser() => --ScopeCounter;

    /// <summary>Reads hexadecimal digits from the start of a name, up to whatever else follows.</summary>
    private static int ParseSourceName(string name)
    {
        var number = 0;
        foreach (var character in name)
        {
            if (!char.IsAsciiHexDigitUpper(character))
                break;
            number = unchecked((number << 4) + (character <= '9' ? character - '0' : character - 'A' + 10));
        }
        return number;
    }

    private SceneObject Spawn(EngineObject source, SceneObject? parent, bool setActive)
    {
        var set = GetPooledSet(source);
        if (TakeFree(set) is not { } copy)
            return Present(set.CloneTemplate(source, parent), source, setActive);

        var (transform, template) = (copy.Transform, set.Template.Transform);
        transform.LocalPosition = template.LocalPosition;
        transform.LocalRotation = template.LocalRotation;
        transform.LocalScale = template.LocalScale;
        copy.SetParent(parent, keepWorldPlace: false);
        return Present(copy, source, setActive);
    }

    private SceneObject Spawn(EngineObject source, Vector2 position, float rotation, bool setActive)
    {
        var set = GetPooledSet(source);
        var copy = TakeFree(set);
        if (copy is null)
            copy = set.CloneTemplate(source, null);
        else
            copy.SetParent(null, keepWorldPlace: false);
        copy.Transform.LocalPosition = position;
        copy.Transform.LocalRotation = rotation;
        return Present(copy, source, setActive);
    }

    private static SceneObject? TakeFree(PooledSet set)
    {
        while (set.Free.Count > 0)
            if (set.Free.PopLast() is { IsDestroyed: false } copy)
                return copy;
        return null;
    }

    private static SceneObject Present(SceneObject copy, EngineObject source, bool setActive)
    {
        if (source is Poolable)
            copy.Get<Poolable>()!.OnSpawn();
        if (setActive)
            copy.SetActive(true);
        return copy;
    }

    private PooledSet GetPooledSet(EngineObject source)
    {
        if (m_poolSets.TryGetValue(source.InstanceId, out var set))
            return set;
        ForgetOrphans();
        set = new PooledSet(source, m_manager.Object);
        m_poolSets.Add(source.InstanceId, set);
        return set;
    }

    /// <summary>
    /// Destroys pools whose template was destroyed. Each opening of a screen brings new templates, so the old pools would leak.
    /// </summary>
    private void ForgetOrphans()
    {
        foreach (var (id, set) in m_poolSets)
        {
            if (!set.IsOrphaned)
                continue;
            m_poolSets.Remove(id);
            set.Destroy();
        }
    }
}

using System.Globalization;
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>
/// Pools copies of scene objects instead of cloning and destroying them, grouped in scopes that are opened and closed.
/// Free copies are inactive objects below the manager's.
/// </summary>
public sealed class ObjectPoolManager : SceneSingleton<ObjectPoolManager>
{
    private readonly List<ObjectPoolScope> m_activeObjectPoolScopes = [];
    private readonly List<ObjectPoolScope> m_pendingDelayedDespawnScopes = [];

    /// <summary>What the generic scope is filled with in advance.</summary>
    public ObjectPoolPrewarmerProfile? GenericScopePrewarmerProfile { get; set; }

    /// <summary>Whether the generic scope is filled as soon as the manager wakes.</summary>
    public bool AutoPrewarm { get; set; }

    /// <summary>The frame rate that prewarming leaves intact; 0 fills everything at once.</summary>
    public uint TargetPrewarmRateLimitFPS { get; set; }

    /// <summary>The scope's id as text, for messages.</summary>
    public static string GetScopeName(int scopeID) => scopeID.ToString(CultureInfo.InvariantCulture);

    /// <summary>Opens a scope, or counts one more user of an open one.</summary>
    public ObjectPoolScope PushScope(int scopeID, ObjectPoolPrewarmerProfile? profile = null)
    {
        if (GetPoolScope(scopeID) is { } scope)
        {
            scope.AddUser(profile);
        }
        else
        {
            if (profile is { ActiveScopeID: not ObjectPoolScope.InvalidScopeID })
            {
                Log.Error(
                    LogID.SCENE_OBJECT_POOL, "Prewarmer profile ({1}) is already assigned for scope '{0}'. Ignoring profile!",
                    GetScopeName(scopeID), profile);
                profile = null;
            }
            scope = new ObjectPoolScope(this, scopeID, profile);
            m_activeObjectPoolScopes.Add(scope);
        }
        Log.Verbose(LogID.SCENE_OBJECT_POOL, "Scope pushed: {0} - count: {1}", GetScopeName(scopeID), scope.ScopeCounter);
        return scope;
    }

    /// <summary>Ends one use of a scope; the last one destroys all that the scope holds.</summary>
    public void PopScope(int scopeID)
    {
        if (GetPoolScope(scopeID) is not { } scope)
        {
            Log.Error(
                LogID.SCENE_OBJECT_POOL, "Unable to pop SceneObjectPool scope {0}! It is not active!", GetScopeName(scopeID));
            return;
        }
        if (scope.RemoveUser() == 0)
        {
            scope.DisposeScope();
            m_activeObjectPoolScopes.FastErase(scope);
        }
        Log.Verbose(LogID.SCENE_OBJECT_POOL, "Scope popped: {0} - count: {1}", GetScopeName(scopeID), scope.ScopeCounter);
    }

    public ObjectPoolScope? GetPoolScope(int scopeID)
    {
        foreach (var scope in m_activeObjectPoolScopes)
            if (scope.ScopeID == scopeID)
                return scope;
        return null;
    }

    /// <summary>A copy of the object below a parent, placed like the object itself.</summary>
    public SceneObject? SpawnGeneric(
        SceneObject source, SceneObject? parent, bool setActive = true, int scopeID = ObjectPoolScope.GenericScopeID) =>
        ScopeToSpawnIn(scopeID)?.SpawnGeneric(source, parent, setActive);

    /// <summary>A copy of the object without a parent, at a position in the world.</summary>
    public SceneObject? SpawnGeneric(
        SceneObject source, Vector2 position, float rotation, bool setActive = true, int scopeID = ObjectPoolScope.GenericScopeID) =>
        ScopeToSpawnIn(scopeID)?.SpawnGeneric(source, position, rotation, setActive);

    /// <inheritdoc cref="SpawnGeneric(SceneObject, SceneObject?, bool, int)"/>
    public T? SpawnGeneric<T>(
        T source, SceneObject? parent, bool setActive = true, int scopeID = ObjectPoolScope.GenericScopeID)
        where T : Component => ScopeToSpawnIn(scopeID)?.SpawnGeneric(source, parent, setActive);

    /// <inheritdoc cref="SpawnGeneric(SceneObject, Vector2, float, bool, int)"/>
    public T? SpawnGeneric<T>(
        T source, Vector2 position, float rotation, bool setActive = true, int scopeID = ObjectPoolScope.GenericScopeID)
        where T : Component => ScopeToSpawnIn(scopeID)?.SpawnGeneric(source, position, rotation, setActive);

    /// <summary>A copy of the view below a parent, from the view's own scope.</summary>
    public T? SpawnPoolable<T>(T source, SceneObject? parent, bool setActive = true)
        where T : Poolable => ScopeToSpawnIn(source.PoolScopeID)?.SpawnPoolable(source, parent, setActive);

    /// <summary>A copy of the view without a parent, at a position in the world, from the view's own scope.</summary>
    public T? SpawnPoolable<T>(T source, Vector2 position, float rotation, bool setActive = true)
        where T : Poolable => ScopeToSpawnIn(source.PoolScopeID)?.SpawnPoolable(source, position, rotation, setActive);

    /// <summary>Takes a copy back.</summary>
    public void DespawnGeneric(SceneObject instance, int scopeID = ObjectPoolScope.GenericScopeID) => Despawn(instance, scopeID);

    /// <inheritdoc cref="DespawnGeneric(SceneObject, int)"/>
    public void DespawnGeneric<T>(T instance, int scopeID = ObjectPoolScope.GenericScopeID)
        where T : Component => Despawn(instance, scopeID);

    /// <inheritdoc cref="DespawnGeneric(SceneObject, int)"/>
    public void DespawnPoolable<T>(T instance)
        where T : Poolable => Despawn(instance, instance.PoolScopeID);

    /// <summary>Takes a copy back after some seconds of the game's time, or of real time.</summary>
    public void DespawnGenericDelayed(
        SceneObject instance, float delay, bool independentTime = false, int scopeID = ObjectPoolScope.GenericScopeID) =>
        DespawnDelayed(instance, delay, independentTime, scopeID);

    /// <inheritdoc cref="DespawnGenericDelayed(SceneObject, float, bool, int)"/>
    public void DespawnGenericDelayed<T>(
        T instance, float delay, bool independentTime = false, int scopeID = ObjectPoolScope.GenericScopeID)
        where T : Component => DespawnDelayed(instance, delay, independentTime, scopeID);

    /// <inheritdoc cref="DespawnGenericDelayed(SceneObject, float, bool, int)"/>
    public void DespawnPoolableDelayed<T>(T instance, float delay, bool independentTime = false)
        where T : Poolable => DespawnDelayed(instance, delay, independentTime, instance.PoolScopeID);

    protected override void OnWake()
    {
        base.OnWake();
        var generic = new ObjectPoolScope(this, ObjectPoolScope.GenericScopeID, GenericScopePrewarmerProfile);
        m_activeObjectPoolScopes.Add(generic);
        if (AutoPrewarm && generic.PrewarmPool(TargetPrewarmRateLimitFPS) is { } prewarming)
            StartSequence(prewarming);
        Enabled = false;
    }

    protected override void OnLateUpdate()
    {
        // From the back, since a scope that is done leaves the list meanwhile.
        for (var i = m_pendingDelayedDespawnScopes.Count - 1; i >= 0; i--)
            m_pendingDelayedDespawnScopes[i].DespawnDelayTick(Stage.Time.Now, Stage.Time.RealNow);
    }

    protected override void OnDestroy()
    {
        foreach (var scope in m_activeObjectPoolScopes)
            scope.DisposeScope();
        m_activeObjectPoolScopes.Clear();
        base.OnDestroy();
    }

    internal void RegisterPendingDelayedDespawnScope(ObjectPoolScope scope)
    {
        m_pendingDelayedDespawnScopes.AddIfNotExist(scope);
        Enabled = true;
    }

    internal void UnregisterPendingDelayedDespawnScope(ObjectPoolScope scope)
    {
        m_pendingDelayedDespawnScopes.FastErase(scope);
        Enabled = m_pendingDelayedDespawnScopes.Count > 0;
    }

    private ObjectPoolScope? ScopeToSpawnIn(int scopeID)
    {
        var scope = GetPoolScope(scopeID);
        if (scope is null)
        {
            Log.Error(
                LogID.SCENE_OBJECT_POOL, "Unable to spawn template! Scope {0} is not active!", GetScopeName(scopeID));
        }
        return scope;
    }

    private void Despawn(EngineObject instance, int scopeID)
    {
        if (GetPoolScope(scopeID) is { } scope)
        {
            scope.Despawn(instance);
            return;
        }
        Log.Error(
            LogID.SCENE_OBJECT_POOL, "Despawning to invalid scope {0}! Destroying instance instead.", GetScopeName(scopeID));
        ObjectPoolScope.ObjectOf(instance).Destroy();
    }

    private void DespawnDelayed(EngineObject instance, float delay, bool independentTime, int scopeID)
    {
        if (GetPoolScope(scopeID) is { } scope)
        {
            scope.DespawnDelayed(instance, delay, independentTime);
            return;
        }
        Log.Error(
            LogID.SCENE_OBJECT_POOL, "Delayed despawning to invalid scope {0}! Destroying instance instead. Ignoring delay!",
            GetScopeName(scopeID));
        ObjectPoolScope.ObjectOf(instance).Destroy();
    }
}

using CrumbClub.Engine;

namespace CrumbClub.Core;

public sealed partial class ObjectPoolScope
{
    private readonly List<DelayedDespawn> m_delayedDespawnList = [];

    /// <summary>Takes a copy back after some seconds of the game's time, or of real time.</summary>
    public void DespawnDelayed(EngineObject instance, float delay, bool independentTime = false)
    {
        if (FindDelayedDespawn(instance) >= 0)
        {
            Log.Warning(
                LogID.SCENE_OBJECT_POOL,
                "Attempting to despawn a SceneObject that is already in the process of despawning! Don't do this ;)");
            return;
        }
        var time = m_manager.Stage.Time;
        var now = independentTime ? time.RealNow : time.Now;
        m_delayedDespawnList.Add(new DelayedDespawn(independentTime, now + delay, instance));
        if (m_delayedDespawnList.Count == 1)
            m_manager.RegisterPendingDelayedDespawnScope(this);
    }

    /// <summary>Takes back whatever is due.</summary>
    public void DespawnDelayTick(double scaledTime, double unscaledTime)
    {
        for (var i = m_delayedDespawnList.Count - 1; i >= 0; i--)
        {
            // Despawning one may have cancelled others.
            if (i >= m_delayedDespawnList.Count)
                continue;
            var entry = m_delayedDespawnList[i];
            if (entry.DespawnTime > (entry.IsIndependentTime ? unscaledTime : scaledTime))
                continue;
            m_delayedDespawnList.FastEraseAt(i);
            if (entry.Target != null)
                Despawn(entry.Target);
        }
        if (m_delayedDespawnList.Count == 0)
            m_manager.UnregisterPendingDelayedDespawnScope(this);
    }

    private void CancelDelayedDespawn(EngineObject instance)
    {
        var index = FindDelayedDespawn(instance);
        if (index >= 0)
            m_delayedDespawnList.FastEraseAt(index);
    }

    private int FindDelayedDespawn(EngineObject instance)
    {
        var copy = ObjectOf(instance);
        for (var i = 0; i < m_delayedDespawnList.Count; i++)
            if (ReferenceEquals(ObjectOf(m_delayedDespawnList[i].Target), copy))
                return i;
        return -1;
    }

    private void DisposeDelayedDespawns()
    {
        foreach (var entry in m_delayedDespawnList)
            ObjectOf(entry.Target).Destroy();
        m_delayedDespawnList.Clear();
    }

    private readonly record struct DelayedDespawn(bool IsIndependentTime, double DespawnTime, EngineObject Target);
}

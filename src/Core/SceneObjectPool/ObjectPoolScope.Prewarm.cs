using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core;

public sealed partial class ObjectPoolScope
{
    /// <summary>The scope counts as prewarming until the result is disposed of.</summary>
    internal PrewarmScope BeginPrewarm() => new(this);

    /// <summary>Makes free copies until there are so many, as far as the frame rate allows in each frame.</summary>
    internal IEnumerator Prewarm(EngineObject source, string name, uint count, uint fpsTarget)
    {
        if (PrewarmStatus != PrewarmState.Prewarming)
        {
            Log.Error(LogID.SCENE_OBJECT_POOL, "Cannot prewarm outside of prewarm scope!");
            yield break;
        }
        var time = m_manager.Stage.Time;
        Log.Info(LogID.SCENE_OBJECT_POOL, "[{2}] [{0}] Prewarming... Count: {1}", name, count, time.Frame);
        var set = GetPooledSet(source);
        using var limiter = new FrameTime.RateLimiter(fpsTarget);
        while (set.Free.Count < count)
        {
            if (limiter.CanProcessMoreInThisFrame())
            {
                set.Free.Add(set.CloneTemplate(source, m_manager.Object));
                continue;
            }
            Log.Info(
                LogID.SCENE_OBJECT_POOL, "[{3}] [{0}] Prewarmed progress: {1}/{2}", name, set.Free.Count, count, time.Frame);
            yield return Wait.EndOfFrame;
        }
        Log.Info(LogID.SCENE_OBJECT_POOL, "[{1}] [{0}] Prewarming Complete: {2}", name, time.Frame, count);
    }

    internal readonly struct PrewarmScope : IDisposable
    {
        private readonly ObjectPoolScope m_scope;

        public PrewarmScope(ObjectPoolScope scope)
        {
            m_scope = scope;
            m_scope.PrewarmStatus = PrewarmState.Prewarming;
        }

        public void Dispose() => m_scope.PrewarmStatus = PrewarmState.Prewarmed;
    }
}

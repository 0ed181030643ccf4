using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>
/// Measures how long the current frame has taken so far. It is enabled only between calls that begin and end a capture.
/// </summary>
[ExecutionOrder(ExecutionOrder.Min)]
public sealed class FrameTime : SingletonBehaviour<FrameTime>
{
    private double m_frameStart;
    private int m_frameTimeStack;

    /// <summary>Whether a frame has begun since it was last switched on.</summary>
    public bool IsReady { get; private set; }

    public long FrameElapsedMilliseconds => IsReady ? (long)((Stage.Clock.Seconds - m_frameStart) * 1000) : 0;

    public void BeginFrameTimeCapture()
    {
        m_frameTimeStack++;
        Enabled = true;
    }

    public void EndFrameTimeCapture()
    {
        m_frameTimeStack--;
        Enabled = m_frameTimeStack > 0;
    }

    protected override void OnUpdate()
    {
        m_frameStart = Stage.Clock.Seconds;
        IsReady = true;
    }

    protected override void OnDisable() => IsReady = false;

    /// <summary>Tells when a frame has used up the time that a frame rate leaves it.</summary>
    public sealed class RateLimiter : IDisposable
    {
        private const long c_unlimited = -1;

        private readonly FrameTime m_frameTime = Instance;
        private readonly long m_tickInterval;

        /// <summary>A target of 0 sets no limit.</summary>
        public RateLimiter(uint targetFPS)
        {
            m_tickInterval = targetFPS == 0 ? c_unlimited : 1000 / targetFPS;
            m_frameTime.BeginFrameTimeCapture();
        }

        public bool CanProcessMoreInThisFrame() =>
            m_tickInterval == c_unlimited
            || (m_frameTime.IsReady && m_frameTime.FrameElapsedMilliseconds < m_tickInterval);

        public void Dispose() => m_frameTime.EndFrameTimeCapture();
    }
}

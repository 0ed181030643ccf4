namespace CrumbClub.Engine;

/// <summary>Steps all tweens once a frame.</summary>
public sealed class MotionRunner
{
    private readonly Stage m_stage;
    private readonly List<Motion> m_playing = [];

    internal MotionRunner(Stage stage) => m_stage = stage;

    /// <summary>
    /// Calls <paramref name="apply"/> with the eased progress in every frame until the time is up.
    /// </summary>
    public Motion Play(EngineObject owner, float seconds, Action<float> apply,
        Func<float, float>? easing = null, bool realTime = false)
    {
        var motion = new Motion(owner, seconds, easing ?? Easing.OutCubic, apply, realTime);
        m_playing.Add(motion);
        return motion;
    }

    internal void Run()
    {
        var count = m_playing.Count;
        for (var i = 0; i < count; i++)
        {
            try
            {
                m_playing[i].Step(m_stage.Time);
            }
            catch (Exception exception) when (m_stage.Report(exception, m_playing[i].Owner))
            {
                m_playing[i].Stop();
            }
        }
        m_playing.RemoveAll(static motion => !motion.IsPlaying);
    }
}

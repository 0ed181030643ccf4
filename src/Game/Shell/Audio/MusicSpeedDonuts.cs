using CrumbClub.Core;

namespace CrumbClub.Game.Shell;

/// <summary>How fast the music of a donut run goes: each plate speeds it up, and it calms down by itself.</summary>
internal sealed class MusicSpeedDonuts
{
    private const double c_incrementOnDonutAmount = 0.05;
    private const double c_slowDownAmount = 0.05;
    private const double c_secondsToNote = 1;

    private double m_previousProgression;
    private double m_timer;

    /// <summary>From 0 to 1.</summary>
    public double Value { get; private set; }

    /// <summary>Begins a run, which counts its plates from nothing.</summary>
    public void InitSpeed(double speed) => (Value, m_previousProgression, m_timer) = (speed, 0, 0);

    public void OnDonut(double worldProgression)
    {
        if (worldProgression == m_previousProgression)
            return;
        Value = Math.Clamp(Value + c_incrementOnDonutAmount * (worldProgression - m_previousProgression), 0, 1);
        m_previousProgression = worldProgression;
        Log.Info(LogID.GAME_CORE, "Speed  up {0}", Value);
    }

    public void UpdateSpeed(double seconds)
    {
        if (Value == 0)
            return;
        Value = Math.Max(0, Value - c_slowDownAmount * seconds);
        m_timer += seconds;
        if (m_timer < c_secondsToNote && Value > 0)
            return;
        m_timer = 0;
        Log.Info(LogID.GAME_CORE, "Speed down {0}", Value);
    }
}

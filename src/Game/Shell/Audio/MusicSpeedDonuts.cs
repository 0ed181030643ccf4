namespace CrumbClub.Game.Shell;

/// <summary>How fast the music of a donut run goes: each plate speeds it up, and it calms down by itself.</summary>
internal sealed class MusicSpeedDonuts
{
    private const double c_incrementOnDonutAmount = 0.05;
    private const double c_slowDownAmount = 0.05;

    private double m_previousProgression;

    /// <summary>From 0 to 1.</summary>
    public double Value { get; private set; }

    /// <summary>Begins a run, which counts its plates from nothing.</summary>
    public void InitSpeed() => (Value, m_previousProgression) = (0, 0);

    public void OnDonut(double worldProgression)
    {
        Value = Math.Clamp(Value + c_incrementOnDonutAmount * (worldProgression - m_previousProgression), 0, 1);
        m_previousProgression = worldProgression;
    }

    public void UpdateSpeed(double seconds) => Value = Math.Max(0, Value - c_slowDownAmount * seconds);
}

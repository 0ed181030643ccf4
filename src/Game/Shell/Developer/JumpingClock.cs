using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>A clock that a developer can put forward; else it goes like the one behind it.</summary>
public sealed class JumpingClock(IClock clock) : IClock
{
    private TimeSpan m_ahead;

    public DateTime UtcNow => clock.UtcNow + m_ahead;

    public double Seconds => clock.Seconds + m_ahead.TotalSeconds;

    public void Jump(TimeSpan time) => m_ahead += time;
}

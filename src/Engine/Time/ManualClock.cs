namespace CrumbClub.Engine;

/// <summary>A clock that stands still until it is moved.</summary>
public sealed class ManualClock(DateTime start) : IClock
{
    public DateTime UtcNow { get; set; } = start;

    public double Seconds { get; private set; }

    public void Advance(double seconds)
    {
        UtcNow += TimeSpan.FromSeconds(seconds);
        Seconds += seconds;
    }
}

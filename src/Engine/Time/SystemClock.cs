using System.Diagnostics;

namespace CrumbClub.Engine;

public sealed class SystemClock : IClock
{
#pragma warning disable RS0030 // The only place that may read it: all others ask IClock.
    public DateTime UtcNow => DateTime.UtcNow;
#pragma warning restore RS0030

    public double Seconds => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
}

using System.Diagnostics;

namespace CrumbClub.Play.Benchmarks;

internal static class ProcessorTime
{
    /// <summary>What all threads of this process have used so far.</summary>
    public static TimeSpan Now
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            return process.TotalProcessorTime;
        }
    }
}

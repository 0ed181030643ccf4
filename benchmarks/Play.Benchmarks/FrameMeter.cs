using System.Diagnostics;
using System.Runtime.InteropServices;

namespace CrumbClub.Play.Benchmarks;

/// <summary>
/// Finds the longest frame of each moment. Others use the machine as well, so what counts is not the time that went by but
/// what the processor did for the frame: all that its own thread did and, where the graphics driver draws with threads of
/// its own, what the busiest of these did while the frame waited for it. What other threads get ready for later frames
/// holds up none.
/// </summary>
internal sealed partial class FrameMeter
{
    private const int c_timeOfThread = 3;
    private const string c_threads = "/proc/self/task";

    private readonly Dictionary<string, FrameTime> m_longest = [];
    private readonly List<string> m_drawers = [];
    private long[] m_drawn = [];
    private long m_start;
    private long m_used;
    private FrameTime m_frame;

    public IReadOnlyDictionary<string, FrameTime> Longest => m_longest;

    public void Begin()
    {
        if (m_drawers.Count == 0)
            FindDrawers();
        m_drawn = [.. m_drawers.Select(TimeOf)];
        m_start = Stopwatch.GetTimestamp();
        m_used = OwnTime();
    }

    public void End()
    {
        var own = OwnTime() - m_used;
        var wall = Stopwatch.GetElapsedTime(m_start).TotalMilliseconds;
        var drawing = m_drawers.Select((drawer, i) => TimeOf(drawer) - m_drawn[i]).DefaultIfEmpty().Max();
        var frame = new FrameTime((own + drawing) / 1e6, own / 1e6, wall);
        if (frame.Used > m_frame.Used)
            m_frame = frame;
    }

    /// <summary>All frames since the last moment belong to this one.</summary>
    public void Note(string moment)
    {
        if (m_frame.Used > m_longest.GetValueOrDefault(moment).Used)
            m_longest[moment] = m_frame;
        m_frame = default;
    }

    private static unsafe long OwnTime()
    {
        if (!OperatingSystem.IsLinux())
            return Stopwatch.GetElapsedTime(0).Ticks * 100;
        var time = stackalloc long[2];
        _ = ReadClock(c_timeOfThread, time);
        return time[0] * 1_000_000_000 + time[1];
    }

    /// <summary>Nanoseconds that it has been on a processor.</summary>
    private static long TimeOf(string thread) => long.Parse(File.ReadAllText($"{thread}/schedstat").Split(' ')[0]);

    /// <summary>A software driver names its threads after itself.</summary>
    private void FindDrawers()
    {
        if (Directory.Exists(c_threads))
            m_drawers.AddRange(Directory.GetDirectories(c_threads).Where(static thread => File.ReadAllText($"{thread}/comm").StartsWith("llvmpipe", StringComparison.Ordinal)));
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static unsafe partial int ReadClock(int clock, long* secondsAndNanoseconds);
}

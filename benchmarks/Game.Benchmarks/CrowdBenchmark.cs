using System.Diagnostics;

namespace CrumbClub.Game.Benchmarks;

/// <summary>What a frame costs on a full table, and which part of the table costs it.</summary>
internal static class CrowdBenchmark
{
    private const int c_frames = 300;

    public static void Run()
    {
        Console.WriteLine("A frame of the full table: median, then the best (aims: cats under 3 ms, all under 12 ms)");
        Measure("nothing", 0, 0, 0);
        Measure("45 dressed cats", 45, 0, 0);
        Measure("600 particles", 0, 600, 0);
        Measure("3,000 letters", 0, 0, 3000);
        Measure("everything", 45, 600, 3000);
    }

    private static void Measure(string name, int cats, int particles, int glyphs)
    {
        using var crowd = new Crowd(cats, particles, glyphs);
        for (var i = 0; i < c_frames; i++)
        {
            crowd.Step();
            crowd.Draw();
        }

        var (steps, all) = (new double[c_frames], new double[c_frames]);
        for (var i = 0; i < c_frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            crowd.Step();
            steps[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            crowd.Draw();
            all[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < c_frames; i++)
            crowd.Step();
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(steps);
        Array.Sort(all);
        Console.WriteLine(
            $"  {name,-18} moving {steps[c_frames / 2],6:0.00} {steps[0],6:0.00} ms   drawn too {all[c_frames / 2],6:0.00} {all[0],6:0.00} ms"
            + $"   {allocated} bytes in {c_frames} frames");
    }
}

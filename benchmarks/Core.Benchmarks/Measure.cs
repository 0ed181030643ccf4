using System.Diagnostics;

namespace CrumbClub.Core.Benchmarks;

/// <summary>Times rivals in turns, so that a busy machine disturbs them alike, and keeps each one's best round.</summary>
internal static class Measure
{
    private const int c_rounds = 40;
    private const int c_callsARound = 20;

    public static void Compare(string title, params (string Name, Action Work)[] rivals)
    {
        Console.WriteLine(title);
        var best = new double[rivals.Length];
        Array.Fill(best, double.MaxValue);
        for (var round = 0; round < c_rounds; round++)
            for (var i = 0; i < rivals.Length; i++)
                best[i] = Math.Min(best[i], TimeRound(rivals[i].Work));
        for (var i = 0; i < rivals.Length; i++)
            Console.WriteLine($"  {rivals[i].Name,-28} {best[i],8:0.000} ms   {AllocatedBy(rivals[i].Work),10:#,0} bytes");
    }

    public static long AllocatedBy(Action work)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static double TimeRound(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < c_callsARound; i++)
            work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / c_callsARound;
    }
}

using System.Diagnostics;
using System.Globalization;
using CrumbClub.Engine;

namespace CrumbClub.Play.Benchmarks;

/// <summary>
/// The longest frame of everything that opens, flies, changes or is saved, the worst first. Needs a display. Each run is a
/// game of its own, since much happens only once in each; what disturbs one run from outside leaves the others alone, so
/// the lowest figure counts.
/// </summary>
internal static class FrameBenchmark
{
    public const string Child = "walk";

    private const int c_runs = 3;

    /// <summary>Thirty frames a second leave no more.</summary>
    private const double c_longest = 33;

    /// <summary>Returns 1 if a frame took too long.</summary>
    public static int Run()
    {
        var longest = new Dictionary<string, FrameTime>();
        for (var run = 0; run < c_runs; run++)
        {
            foreach (var (moment, time) in Measure())
            {
                if (!longest.TryGetValue(moment, out var least) || time.Used < least.Used)
                    longest[moment] = time;
            }
        }
        Console.WriteLine($"The longest frame of each moment (wanted: under {c_longest} ms of processor time)");
        foreach (var (moment, time) in longest.OrderByDescending(static moment => moment.Value.Used))
            Console.WriteLine($"{time.Used,6:0.0} ms{(time.Used > c_longest ? " !" : "  ")} {moment} ({time.Own:0.0} ms without drawing, {time.Wall:0.0} ms by the clock)");
        var faults = longest.Count(static moment => moment.Value.Used > c_longest);
        Console.WriteLine($"{faults} of {longest.Count} moments hold a frame up.");
        return faults > 0 ? 1 : 0;
    }

    /// <summary>The started process: walks through the game and tells what each moment cost.</summary>
    public static void Walk()
    {
        NativeHeap.KeepSmall();
        Font.LookAhead();
        foreach (var (moment, time) in FrameWalk.Take())
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{time.Used}\t{time.Own}\t{time.Wall}\t{moment}"));
    }

    private static List<(string Moment, FrameTime Time)> Measure()
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            ArgumentList = { typeof(FrameBenchmark).Assembly.Location, Child },
            RedirectStandardOutput = true
        })!;
        var moments = new List<(string, FrameTime)>();
        while (process.StandardOutput.ReadLine()?.Split('\t') is { } line)
            moments.Add((line[3], new FrameTime(Read(line[0]), Read(line[1]), Read(line[2]))));
        process.WaitForExit();
        return process.ExitCode == 0 ? moments : throw new InvalidOperationException("The game broke off on its way.");
    }

    private static double Read(string figure) => double.Parse(figure, CultureInfo.InvariantCulture);
}

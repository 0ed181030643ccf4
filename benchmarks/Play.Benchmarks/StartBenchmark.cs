using System.Diagnostics;

namespace CrumbClub.Play.Benchmarks;

/// <summary>How long a player waits for the load screen and for the kitchen, with drawings made already and without.</summary>
internal static class StartBenchmark
{
    public const string Child = "start";

    private const int c_starts = 5;
    private const string c_seen = "seen";
    private const string c_open = "open";

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("play-benchmark-");
        try
        {
            var (seen, open) = Measure(folder.FullName);
            Console.WriteLine($"First start: load screen after {seen:0.00} s, kitchen after {open:0.00} s");
            var starts = Enumerable.Range(0, c_starts).Select(_ => Measure(folder.FullName)).ToList();
            Console.WriteLine($"Later starts, median of {c_starts}: load screen after {Median(starts.Select(start => start.Seen)):0.00} s "
                + $"(wanted: under 0.8 s), kitchen after {Median(starts.Select(start => start.Open)):0.00} s (wanted: under 2 s)");
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The started process: opens the game, tells what is to be seen, and ends.</summary>
    public static void Start(string folder)
    {
        using var game = new OpenGame(folder);
        do
        {
            game.Step();
        }
        while (game.Stage.Display.Picture.CommandCount == 0);
        Console.WriteLine(c_seen);
        game.WaitForKitchen();
        Console.WriteLine(c_open);
    }

    private static double Median(IEnumerable<double> times) => times.Order().ElementAt(c_starts / 2);

    private static (double Seen, double Open) Measure(string folder)
    {
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            ArgumentList = { typeof(StartBenchmark).Assembly.Location, Child, folder },
            RedirectStandardOutput = true
        })!;
        var times = (SecondsUntil(c_seen), SecondsUntil(c_open));
        process.WaitForExit();
        return times;

        double SecondsUntil(string wanted)
        {
            while (process.StandardOutput.ReadLine() is { } line && line != wanted)
            {
            }
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }
}

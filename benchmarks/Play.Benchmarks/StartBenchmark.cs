using System.Diagnostics;

namespace CrumbClub.Play.Benchmarks;

/// <summary>How long a player waits for the first picture, with drawings made already and without.</summary>
internal static class StartBenchmark
{
    public const string FirstFrame = "first-frame";

    private const int Starts = 5;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("play-benchmark-");
        try
        {
            Console.WriteLine($"Start to first frame, first time: {Start(folder.FullName):0.00} s");
            var best = Enumerable.Range(0, Starts).Min(_ => Start(folder.FullName));
            Console.WriteLine($"Start to first frame, later: {best:0.00} s (wanted: under 0.8 s)");
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The started process: opens the game and ends once something is to be seen.</summary>
    public static void ShowFirstFrame(string folder)
    {
        using var game = new OpenGame(folder);
        do
        {
            game.Step();
        }
        while (game.Stage.Display.Picture.CommandCount == 0);
        Console.WriteLine("seen");
        Console.Out.Flush();
    }

    private static double Start(string folder)
    {
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            ArgumentList = { typeof(StartBenchmark).Assembly.Location, FirstFrame, folder },
            RedirectStandardOutput = true
        })!;
        while (process.StandardOutput.ReadLine() is { } line && line != "seen")
        {
        }
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        process.WaitForExit();
        return seconds;
    }
}

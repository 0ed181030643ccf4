using System.Diagnostics;

namespace CrumbClub.Play.Benchmarks;

/// <summary>What the main view costs with every cat hired.</summary>
internal static class KitchenBenchmark
{
    private const int c_frames = 600;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("play-benchmark-");
        try
        {
            using var game = new OpenGame(folder.FullName);
            game.WaitForKitchen();
            game.Play(3);
            Console.WriteLine($"Memory in a new kitchen: {OpenGame.Memory} MB (wanted: under 250 MB)");
            game.FillKitchen();
            Measure(game);
            HourBenchmark.Run(game);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static void Measure(OpenGame game)
    {
        var (times, quiet) = (new double[c_frames], 0);
        var processor = ProcessorTime.Now;
        for (var i = 0; i < c_frames; i++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            game.Step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            quiet += GC.GetAllocatedBytesForCurrentThread() == bytes ? 1 : 0;
        }
        processor = ProcessorTime.Now - processor;
        Array.Sort(times);
        Console.WriteLine($"A frame of the full kitchen: {times[c_frames / 2]:0.0} ms, best {times[0]:0.0} ms (wanted: under 12 ms)");
        Console.WriteLine($"  all processors together {processor.TotalMilliseconds / c_frames:0.0} ms, {game.Window.Renderer.DrawCalls} draws");
        Console.WriteLine($"  {quiet} of {c_frames} frames allocated nothing; in the others something happened");
        Console.WriteLine($"Memory with every cat: {OpenGame.Memory} MB (wanted: under 250 MB)");
    }
}

using System.Diagnostics;
using CrumbClub.Engine;
using CrumbClub.Robot;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Benchmarks;

/// <summary>What the rules cost: a frame, a bite and a whole day of play.</summary>
internal static class RulesBenchmark
{
    private const int c_days = 5;

    public static void Run()
    {
        var (log, folder) = (EngineLog.Output, Directory.CreateTempSubdirectory("crumb-club-benchmark-"));
        EngineLog.Output = static (_, _) => { };
        try
        {
            DefaultSave.Restart(folder.FullName);
            MeasureFrames();
            DefaultSave.Restart(folder.CreateSubdirectory("days").FullName);
            MeasureDays();
        }
        finally
        {
            EngineLog.Output = log;
            folder.Delete(recursive: true);
        }
    }

    private static void MeasureFrames()
    {
        using var kitchen = new FullKitchen();
        var (time, bytes) = kitchen.MeasureFrame();
        Console.WriteLine(
            $"A frame with 40 cats and 60 buffs: {time:0.0000} ms, {bytes} bytes (wanted: under 0.05 ms, 0 bytes)");
        (time, bytes) = kitchen.MeasureBite();
        Console.WriteLine($"A bite among them: {time:0.0000} ms, {bytes} bytes (wanted: 0 bytes)");
    }

    private static void MeasureDays()
    {
        using var game = new HeadlessGame(seed: 1);
        var player = new RobotPlayer(game, new RobotHabits(), static (_, _, _) => { });
        player.Play(days: 1);
        var start = Stopwatch.GetTimestamp();
        player.Play(days: 1 + c_days);
        Console.WriteLine(
            $"A day of play in steps of 0.1 s: {Stopwatch.GetElapsedTime(start).TotalSeconds / c_days:0.00} s (wanted: under 2 s)");
    }
}

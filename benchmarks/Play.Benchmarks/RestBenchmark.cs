using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Play.Benchmarks;

/// <summary>
/// What the engine uses while nothing moves, and while the window is minimised. It shows a made-up canvas: in the game, which
/// <see cref="LivingBenchmark"/> measures, something always moves. Needs a display: off screen, the loop polls a thousand times a second.
/// </summary>
internal static class RestBenchmark
{
    private const int c_pieces = 300;
    private const double c_seconds = 5;

    public static void Run()
    {
        Console.WriteLine($"A made-up canvas of {c_pieces} pictures, nothing moving: {Measure(isMinimised: false):0.00} % of one core (wanted: under 1 %)");
        Console.WriteLine($"The same canvas, minimised: {Measure(isMinimised: true):0.00} % of one core (wanted: under 0.5 %)");
    }

    private static double Measure(bool isMinimised)
    {
        using var window = new SdlWindow(new WindowOptions());
        using var stage = new Stage(new SystemClock(), new Random(1));
        var canvas = new SceneObject("canvas", null, hasArea: true);
        canvas.Add<Canvas>();
        for (var i = 0; i < c_pieces; i++)
        {
            var piece = new SceneObject("piece", canvas);
            piece.Add<Image>();
            piece.Add<Button>();
            piece.Rect.AnchoredPosition = new Vector2(i % 10 * 100 - 450, i / 10 * 60 - 900);
        }
        using var loop = new GameLoop(stage, isMinimised ? new MinimisedWindow(window) : window);
        var (start, end) = (TimeSpan.Zero, TimeSpan.Zero);
        canvas.Add<Image>().StartSequence(Watch());
        loop.Run();
        return (end - start).TotalSeconds / c_seconds * 100;

        System.Collections.IEnumerator Watch()
        {
            // The first frames are compiled, not played.
            yield return Wait.Until(() => stage.Time.Frame > (isMinimised ? 2 : 60));
            start = ProcessorTime.Now;
            var until = stage.Clock.Seconds + c_seconds;
            yield return Wait.Until(() => stage.Clock.Seconds >= until);
            end = ProcessorTime.Now;
            stage.Notices.AskToQuit();
        }
    }
}

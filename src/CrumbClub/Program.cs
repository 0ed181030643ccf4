using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub;

internal static class Program
{
    private const string c_title = "Crumb Club";
    private const string c_icon = "foods/cupcake_icon";

    private static int Main()
    {
        if (!SaveFolder.TryClaim())
        {
            SystemFacts.ShowFatal(c_title, "The game is already running. Look for its window, it may be minimised.");
            return 1;
        }
        try
        {
            using var window = new SdlWindow(new WindowOptions { Title = c_title });
            Play(window);
            return 0;
        }
        catch (PlatformException exception)
        {
            SystemFacts.ShowFatal(c_title, exception.Message);
            return 1;
        }
    }

    private static void Play(IGameWindow window)
    {
        var art = new ArtLibrary(
            Path.Combine(AppContext.BaseDirectory, "content", "art"), Path.Combine(SaveFolder.Path, "pictures"), window.Fit.Scale);
        window.SetIcon(art.Draw(c_icon, 128));

        using var stage = new Stage(new SystemClock(), new Random(Environment.TickCount));
        using var loop = new GameLoop(stage, window);
        loop.Rescaled += scale => _ = art.Rescale(scale);
        loop.Run();
    }
}

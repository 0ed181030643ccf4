using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play.Benchmarks;

/// <summary>What the game holds on to when its player has looked into every tab and travelled far. Needs a display.</summary>
internal static class EveningBenchmark
{
    private const int c_rounds = 2;
    private const double c_look = 3;

    /// <summary>The game puts its pictures in order when nobody has touched it for some seconds.</summary>
    private const double c_rest = 20;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("play-benchmark-");
        using (var game = new OpenGame(folder.FullName, isOffScreen: false))
        {
            game.FillKitchen();
            Console.WriteLine($"Memory in a window with every cat: {OpenGame.Memory} MB (wanted: under 250 MB)");
            MemoryParts.Print();
            for (var round = 0; round < c_rounds; round++)
            {
                LookAround(game);
                Console.WriteLine($"  after all tabs: {OpenGame.Memory} MB");
                game.Play(c_rest);
                Console.WriteLine($"  and a rest: {OpenGame.Memory} MB");
            }
            MemoryParts.Print();
            HourBenchmark.Run(game);
            MemoryParts.Print();
        }
        folder.Delete(recursive: true);
    }

    private static void LookAround(OpenGame game)
    {
        foreach (var tab in SceneTable.Tabs)
        {
            game.Window.Post(new WindowEvent(WindowEventKind.PointerMoved));
            App.UIEventManager.BottomBarButtonPressed(tab);
            game.Play(c_look);
            SceneStateManager.Instance!.CloseAllScreens();
            game.Play(1);
        }
    }
}

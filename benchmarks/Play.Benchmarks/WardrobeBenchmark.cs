using System.Diagnostics;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play.Benchmarks;

/// <summary>How long a player waits for the wardrobe, with 61 hats in it.</summary>
internal static class WardrobeBenchmark
{
    private const int c_hats = 61;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("play-benchmark-");
        foreach (var start in (string[])["in a new game", "later"])
        {
            using var game = new OpenGame(folder.FullName);
            game.FillKitchen();
            var hats = App.DefinitionManager.GetItemDatabase().Definitions.FindAll(static piece => piece.Type == ItemType.Type1);
            for (var i = 0; i < c_hats; i++)
                PlayerInventoryManager.Instance!.GainItem(hats[i % hats.Count].ID, i / hats.Count, 1, hats[i % hats.Count]);
            game.Play(5);
            Console.WriteLine($"The wardrobe opens {start}: {Open(game):0} ms the first time, {Open(game):0} ms the next (wanted: under 150)");
        }
        folder.Delete(recursive: true);
    }

    /// <summary>Until the first picture of it is there.</summary>
    private static double Open(OpenGame game)
    {
        var watch = Stopwatch.StartNew();
        App.UIEventManager.BottomBarButtonPressed(BottomBarButtonType.OutfitsTab);
        game.Step();
        var milliseconds = watch.Elapsed.TotalMilliseconds;
        game.Play(2);
        SceneStateManager.Instance!.CloseAllScreens();
        game.Play(2);
        return milliseconds;
    }
}

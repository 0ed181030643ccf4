using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play.Benchmarks;

/// <summary>What the game holds on to after more districts, foods, rivals and changes of clothes than an hour brings.</summary>
internal static class HourBenchmark
{
    private const int c_districts = 25;
    private const int c_bitesPerFood = 6;
    private const int c_mostBites = 5000;
    private const double c_frame = 0.1;

    /// <summary>The pictures of the last districts are put in order when nobody has touched the game for some seconds.</summary>
    private const double c_rest = 20;

    public static void Run(OpenGame game)
    {
        var most = 0L;
        for (var district = 0; district < c_districts; district++)
        {
            EatThroughDistrict(game);
            SceneStateManager.Instance!.Load(SceneName.CatCreator);
            game.Play(3, c_frame);
            SceneStateManager.Instance.CloseAllScreens();
            game.Play(3, c_frame);
            most = Math.Max(most, OpenGame.Memory);
        }
        game.Play(c_rest);
        Console.WriteLine($"Memory after {c_districts} districts and a rest: {OpenGame.Memory} MB (wanted: under 250 MB), at most {most} MB before");
    }

    /// <summary>Only the last table of each, with its rival: the others look the same.</summary>
    private static void EatThroughDistrict(OpenGame game)
    {
        var world = WorldProgressionManager.Instance!;
        var end = world.GetCurrentWorldProgression() + ProgressionThemeManager.Instance!.GetStepSize();
        world.CurrentProgressionData.WorldProgression = end - 1;
        for (var bites = 0; world.GetCurrentWorldProgression() < end; bites++)
        {
            if (bites == c_mostBites)
                throw new InvalidOperationException($"Nobody wins trophy {end}.");
            world.ProgressSubNodeWithAllGenerators(world.GetSubNodeMaxValue() / c_bitesPerFood);
            game.Step(c_frame);
            SceneStateManager.Instance!.CloseAllScreens();
        }
    }
}

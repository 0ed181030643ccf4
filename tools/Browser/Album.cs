using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Play;

namespace CrumbClub.Browser;

/// <summary>Pictures of screens, drawn without a display.</summary>
internal static class Album
{
    /// <summary>Tells what went wrong and where; returns 1 if anything did.</summary>
    public static int Fill(Options options)
    {
        var (faults, place) = (0, "The start");
        var window = new WindowOptions { IsOffScreen = true, Width = options.Size.Width, Height = options.Size.Height };
        Photograph(options.Scenes.Where(static scene => scene != SceneName.Tutorial), hasLessons: false);
        if (options.Scenes.Contains(SceneName.Tutorial))
            Photograph([SceneName.Tutorial], hasLessons: true);
        place = "The end";
        return faults > 0 ? 1 : 0;

        void Photograph(IEnumerable<SceneName> scenes, bool hasLessons)
        {
            using var game = new PlayedGame(window, Complain, club: new TestClub(), hasLessons: hasLessons);
            // Lessons are for those who begin.
            var state = hasLessons ? PlayerState.DayOne : options.State;
            game.Become(state);
            foreach (var language in options.Languages)
            {
                game.Speak(language);
                foreach (var scene in scenes)
                {
                    place = $"{scene}-{state.Name}-{language}";
                    try
                    {
                        Take(game, scene, options, Path.Combine(options.Pictures!, $"{place}.png"), Complain);
                    }
                    catch (Exception exception)
                    {
                        Complain($"{exception}");
                        game.Become(state);
                    }
                }
            }
        }

        void Complain(string fault)
        {
            faults++;
            Console.Error.WriteLine($"{place}: {fault}");
        }
    }

    private static void Take(PlayedGame game, SceneName scene, Options options, string file, Action<string> complain)
    {
        game.Show(scene);
        foreach (var button in options.Presses)
        {
            if (int.TryParse(button, out var turns))
                game.ScrollDown(turns);
            else if (game.Screen.Find(button) is null)
                complain($"There is no \"{button}\" to press, only {game.Screen}.");
            else
                game.Click(button);
            game.Step(1);
        }
        game.Picture("album").SavePng(file);
        Console.WriteLine(file);
        foreach (var misfit in game.Screen.MisfitTexts())
            complain(misfit);
    }
}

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
        using var game = new PlayedGame(window, Complain, club: new TestClub());
        game.Become(options.State);
        foreach (var language in options.Languages)
        {
            game.Speak(language);
            foreach (var scene in options.Scenes)
            {
                place = $"{scene}-{options.State.Name}-{language}";
                try
                {
                    Take(game, scene, options, Path.Combine(options.Pictures!, $"{place}.png"), Complain);
                }
                catch (Exception exception)
                {
                    Complain($"{exception}");
                    game.Become(options.State);
                }
            }
        }
        place = "The end";
        return faults > 0 ? 1 : 0;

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
            if (game.Screen.Find(button) is null)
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

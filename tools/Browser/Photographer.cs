using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Play;
using CrumbClub.Tools;

namespace CrumbClub.Browser;

/// <summary>Takes pictures of screens without a display.</summary>
internal static class Photographer
{
    /// <summary>Tells what went wrong and where; returns 1 if anything did.</summary>
    public static int Fill(Options options)
    {
        var album = new Album(options.Pictures!);
        var window = new WindowOptions { IsOffScreen = true, Width = options.Size.Width, Height = options.Size.Height };
        Photograph(options.Scenes.Where(static scene => scene != SceneName.Tutorial), hasLessons: false);
        if (options.Scenes.Contains(SceneName.Tutorial))
            Photograph([SceneName.Tutorial], hasLessons: true);
        return album.Faults > 0 ? 1 : 0;

        void Photograph(IEnumerable<SceneName> scenes, bool hasLessons)
        {
            using var game = new PlayedGame(window, album.Complain, club: new TestClub(), hasLessons: hasLessons);
            // Lessons are for those who begin.
            var state = hasLessons ? PlayerState.DayOne : options.State;
            game.Become(state);
            foreach (var language in options.Languages)
            {
                game.Speak(language);
                foreach (var scene in scenes)
                {
                    album.Place = $"{scene}-{state.Name}-{language}";
                    try
                    {
                        Take(game, scene, options, album);
                    }
                    catch (Exception exception)
                    {
                        album.Complain($"{exception}");
                        game.Become(state);
                    }
                }
            }
            album.Place = "The end";
        }
    }

    private static void Take(PlayedGame game, SceneName scene, Options options, Album album)
    {
        game.Show(scene);
        foreach (var button in options.Presses)
        {
            if (int.TryParse(button, out var turns))
                game.ScrollDown(turns);
            else if (game.Screen.Find(button) is null)
                album.Complain($"There is no \"{button}\" to press, only {game.Screen}.");
            else
                game.Click(button);
            game.Step(1);
        }
        album.Keep(game.Picture("album"), game.Screen);
    }
}

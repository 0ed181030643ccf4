using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Play;

/// <summary>A player who does nothing but what the lessons say.</summary>
public sealed class LessonTests
{
    private static TutorialSequenceManager Lessons => TutorialSequenceManager.Instance!;

    [Fact]
    public void EveryLessonEndsForAPlayerWhoFollowsIt()
    {
        using var game = new PlayedGame(hasLessons: true);
        game.ChooseCat();
        Follow(game, until: static () => !Lessons.IsInSequence);
        game.Become(PlayerState.Month with { Trophies = 61 });
        foreach (var lesson in TutorialSequenceManager.TutorialStepDatabase.TutorialStepSequences.Where(static lesson => lesson.CanBeTaught))
        {
            if (lesson.ID == "Intro")
                continue;
            var start = game.Seconds;
            Lessons.StartStepSequence(lesson);
            var n = 0; var shown = "";
            Follow(game, () =>
            {
                var now = TutorialManager.ForcedInputID;
                if (now != shown) { shown = now; game.Step(0.6); game.Picture($"{lesson.ID}-{n++:00}-{now}"); }
                return !Lessons.IsInSequence;
            });
            if (lesson.ID.StartsWith("Rate", StringComparison.Ordinal))
                Rate(game);
            Console.WriteLine($"{lesson.ID} {game.Seconds - start:0.0} given up {Lessons.HasGivenUp} paused {App.GameStateManager.IsPaused} screens {string.Join(",", SceneStateManager.Instance!.OpenScreens.Where(s => s.IsClosable))}");
        }
    }

    private static void Rate(PlayedGame game)
    {
        game.Click("RateGameThumbUp");
        game.Step(0.3);
        game.Click("Rate the game");
        game.Step(0.6);
    }

    private static void Follow(PlayedGame game, Func<bool> until, double atMost = 120)
    {
        for (var start = game.Seconds; !until();)
        {
            Assert.True(game.Seconds - start < atMost,
                $"{Lessons.CurrentTutorialStepSequence?.ID} waits for {TutorialManager.ForcedInputID}. On the screen: {game.Screen}");
            if (TutorialManager.ForcedButton(TutorialManager.ForcedInputID) is { } button)
                game.Click(button.Object.GetInParents<Canvas>()!.WorldToScreen(button.Rect.LocalToWorld(button.Rect.Rect.Centre)));
            else
                game.Click(Vector2.Zero, frame: 0.1);
        }
    }
}

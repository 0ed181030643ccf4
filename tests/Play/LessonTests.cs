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
    public void ANewPlayerIsShownAround()
    {
        using var game = new PlayedGame(hasLessons: true);
        game.ChooseCat();
        var start = game.Seconds;
        Assert.Equal("Intro", Lessons.CurrentTutorialStepSequence?.ID);
        game.StepUntil(static () => TutorialManager.ForcedInput, "question");
        game.Picture("lesson");
        Assert.Empty(game.Screen.MisfitTexts());
        // Wherever the player presses, the lesson goes on, and nothing else happens.
        game.Step(1.2);
        game.Click(1000, 60);
        game.Step(0.3);
        Assert.Equal(SceneStateManager.Instance!.OpenScreens, SceneStateManager.Instance.OpenScreens.Where(static screen => screen.IsPermanent));

        Follow(game, static () => !Lessons.IsInSequence);
        Assert.InRange(game.Seconds - start, 1, 40);
        foreach (var lesson in (ReadOnlySpan<string>)["FirstCoins", "FirstLevelUp"])
        {
            game.Eat(static () => Lessons.IsInSequence, "next lesson");
            Assert.Equal(lesson, Lessons.CurrentTutorialStepSequence?.ID);
            Follow(game, static () => !Lessons.IsInSequence);
        }

        Assert.False(Lessons.HasGivenUp);
        Assert.Equal(2, Game.Clicker.ClickerEngine.Instance!.BaseClickerGenerator.Level);
        // Coins fall beside the plate, where a sheet would hide them.
        Assert.True(SceneStateManager.Instance!.AllPermanentScreensClosed);
    }

    /// <summary>Each is left in the middle, too, and taken up again with the balances it began with.</summary>
    [Fact]
    public void EveryLessonEndsForAPlayerWhoFollowsIt()
    {
        using var game = new PlayedGame(hasLessons: true);
        game.ChooseCat();
        Follow(game, static () => !Lessons.IsInSequence);
        game.PlayedLong(trophies: 61, cats: 5, clothes: 0.3);
        foreach (var id in TutorialSequenceManager.TutorialStepDatabase.TutorialStepSequences
            .Where(static lesson => lesson.CanBeTaught && lesson.FeatureTrigger != FeatureID.Intro).Select(static lesson => lesson.ID))
        {
            var tickets = PlayedGame.Wallet.GetCurrency(CurrencyType.AdTicket).Value;
            Lessons.StartStepSequence(TutorialSequenceManager.TutorialStepDatabase.GetTutorialStepSequenceByID(id)!);
            Follow(game, static () => TutorialManager.ForcedInput || !Lessons.IsInSequence);
            if (Lessons.IsInSequence)
            {
                game.Restart();
                Assert.Equal((id, tickets), (Lessons.CurrentTutorialStepSequence?.ID, PlayedGame.Wallet.GetCurrency(CurrencyType.AdTicket).Value));
            }

            Follow(game, static () => !Lessons.IsInSequence);
            Assert.False(Lessons.HasGivenUp, $"{id} was given up. On the screen: {game.Screen}");
            Assert.False(ProfileManager.Instance!.BlockSave);
            if (SceneStateManager.Instance!.IsSceneLoaded(SceneName.RateGame))
                Rate(game);
            Assert.False(App.GameStateManager.IsPaused, $"After {id} the game stands still.");
        }
    }

    private static void Rate(PlayedGame game)
    {
        game.Click("RateGameThumbUp");
        game.Step(0.3);
        game.Click("RateNow");
        game.StepUntil(static () => !SceneStateManager.Instance!.IsSceneLoaded(SceneName.RateGame), "end of the question");
    }

    private static void Follow(PlayedGame game, Func<bool> until, double atMost = 60)
    {
        for (var start = game.Seconds; !until();)
        {
            Assert.True(
                game.Seconds - start < atMost,
                $"{Lessons.CurrentTutorialStepSequence?.ID} waits for {TutorialManager.ForcedInputID}. On the screen: {game.Screen}");
            var place = TutorialManager.ForcedButton(TutorialManager.ForcedInputID) is { } button
                ? button.Object.GetInParents<Canvas>()!.WorldToScreen(button.Rect.LocalToWorld(button.Rect.Rect.Centre))
                : Vector2.Zero;
            game.Click(place, frame: 0.1);
        }
    }
}

using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Play;

/// <summary>A player who does nothing but what the lessons say.</summary>
public sealed class LessonTests
{
    private static TutorialSequenceManager Lessons => TutorialSequenceManager.Instance!;

    private static ItemCollectionScreen Wardrobe => ItemCollectionBaseScreen.Instance!.ItemCollectionScreen;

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
            // Whoever closes the game over the question is asked once more.
            if (id == "Wheel")
                game.Restart();
            if (id == "SpecialEvents")
                Answer(game);
            if (id == "Presets")
                Assert.True(Wardrobe.PresetTabGroup.ActiveInHierarchy, "The outfits that it spoke of can't be seen.");
            Assert.False(App.GameStateManager.IsPaused, $"After {id} the game stands still.");
        }
    }

    /// <summary>They press everything but what they are asked to, and go on only when nothing else is left.</summary>
    [Fact]
    public void NobodyWhoIgnoresTheLessonsGetsStuck()
    {
        using var game = new PlayedGame(hasLessons: true);
        game.ChooseCat();
        Ignore(game);
        game.PlayedLong(trophies: 61, cats: 5, clothes: 0.3);
        foreach (var lesson in TutorialSequenceManager.TutorialStepDatabase.TutorialStepSequences
            .Where(static lesson => lesson.CanBeTaught && lesson.FeatureTrigger != FeatureID.Intro))
        {
            Lessons.StartStepSequence(lesson);
            Ignore(game);
            if (SceneStateManager.Instance!.IsSceneLoaded(SceneName.RateGame))
                Rate(game);
            if (SceneStateManager.Instance.IsSceneLoaded(SceneName.EnableNotifications))
                Answer(game);
            AssertFree(game, lesson.ID);
        }
    }

    /// <summary>Once to the end, and once left in the middle.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverLosesIsConsoled(bool isLeft)
    {
        using var game = new PlayedGame(hasLessons: true);
        game.ChooseCat();
        Follow(game, static () => !Lessons.IsInSequence);
        var world = WorldProgressionManager.Instance!;
        world.CurrentProgressionData.WorldProgression = 1;
        world.StartBossButtonPressed();
        game.StepUntil(() => world.IsVersingBoss, "fight");
        game.StepUntil(static () => Lessons.IsInSequence, "consolation", atMost: 60);
        Assert.Equal("RivalLost", Lessons.CurrentTutorialStepSequence?.ID);
        game.StepUntil(static () => TutorialManager.ForcedInput, "word of comfort");
        if (isLeft)
            game.Restart();
        else
            Follow(game, static () => !Lessons.IsInSequence);
        game.Step(1);
        AssertFree(game, "RivalLost");
        var eaten = world.CurrentProgressionData.Node;
        SceneStateManager.Instance!.CloseAllScreens();
        game.Eat(() => WorldProgressionManager.Instance!.CurrentProgressionData.Node != eaten, "next plate", atMost: 60);
    }

    private static void AssertFree(PlayedGame game, string lesson)
    {
        Assert.False(Lessons.IsInSequence || TutorialManager.ForcedInput, $"After {lesson} another lesson runs. On the screen: {game.Screen}");
        Assert.False(ProfileManager.Instance!.BlockSave, $"After {lesson} nothing is saved.");
        Assert.False(App.GameStateManager.IsPaused, $"After {lesson} the game stands still.");
        Assert.True(TutorialManager.CanPress(TutorialManager.Buttons[0]), $"After {lesson} no button can be pressed.");
    }

    private static void Answer(PlayedGame game)
    {
        game.Click("NoThanks");
        game.StepUntil(static () => !SceneStateManager.Instance!.IsSceneLoaded(SceneName.EnableNotifications), "end of the question");
    }

    private static void Ignore(PlayedGame game)
    {
        var random = new Random(5);
        while (Lessons.IsInSequence)
        {
            var lesson = Lessons.CurrentTutorialStepSequence;
            var asked = TutorialManager.ForcedInputID;
            for (var i = 0; i < 6; i++)
                game.Click(random.Next(1080), random.Next(1920));
            game.Press(Key.Escape, frame: 0.1);
            if (TutorialManager.ForcedInputID == asked)
                Follow(game, () => TutorialManager.ForcedInputID != asked || Lessons.CurrentTutorialStepSequence != lesson);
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

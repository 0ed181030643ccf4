using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Play;

/// <summary>A player who does nothing but what the lessons say, and hurries from one to the next.</summary>
internal sealed class Pupil(PlayedGame game)
{
    /// <summary>Whoever clicks faster doesn't get on: the clicks might be meant for the food.</summary>
    public const double SecondsToRead = 0.4;

    /// <summary>From clicks on the cat to one on what has appeared over it.</summary>
    public const double SecondsToNotice = 1.1;

    private const int c_mostPresses = 300;

    /// <summary>What lessons leave to the player: a cat to choose, and questions.</summary>
    private static readonly string[] s_answers = ["ThisCat", "RateGameThumbUp", "NoThanks"];

    /// <summary>Done whenever a lesson asks for something new.</summary>
    public Action? Disturbance { get; set; }

    public static TutorialSequenceManager Lessons => TutorialSequenceManager.Instance!;

    public static IReadOnlyList<string> AllLessons =>
        TutorialSequenceManager.TutorialStepDatabase.TutorialStepSequences.ConvertAll(static lesson => lesson.ID);

    private static bool IsAtTable => SceneStateManager.Instance!.AllPermanentScreensClosed;

    /// <summary>Plays until a lesson begins by itself. What lies before the last plate or the last fight counts as played.</summary>
    public void ComeTo(string lesson)
    {
        // A game in which nothing was eaten begins with its first words, however often it was begun.
        if (lesson != Lessons.CurrentTutorialStepSequence?.ID && TutorialSequenceManager.IsBootTutorial())
            Follow();
        if (Lessons.IsInSequence)
        {
            Assert.Equal(lesson, Lessons.CurrentTutorialStepSequence?.ID);
            return;
        }

        game.StepUntil(static () => !SceneStateManager.Instance!.IsLoadingOrUnloadingScene, "quiet screen");
        for (var tries = 0; !IsAtTable && tries < 20; tries++)
            game.Press(Key.Escape);
        Assert.True(IsAtTable, $"Before {lesson} there is no way back to the table. On the screen: {game.Screen}");
        ComeNear(lesson);
        game.Eat(static () => Lessons.IsInSequence, lesson, atMost: 60);
        Assert.Equal(lesson, Lessons.CurrentTutorialStepSequence?.ID);
    }

    /// <summary>Does what the lesson says until it is over.</summary>
    public void Follow() => Follow(static () => !Lessons.IsInSequence);

    public void Follow(Func<bool> until)
    {
        var asked = "";
        for (var presses = 0; !until(); presses++)
        {
            if (asked != TutorialManager.ForcedInputID)
            {
                asked = TutorialManager.ForcedInputID;
                Disturbance?.Invoke();
                if (asked.Length > 0 && asked != TutorialDialogueManager.ContinueID)
                    game.Step(SecondsToNotice, frame: 0.1);
            }

            Assert.True(
                presses < c_mostPresses,
                $"{Lessons.CurrentTutorialStepSequence?.ID} waits for {TutorialManager.ForcedInputID}. On the screen: {game.Screen}");
            if (TutorialManager.ForcedInputID == TutorialDialogueManager.ContinueID)
                game.Step(SecondsToRead, frame: 0.1);
            if (PressWhatIsAskedFor())
                continue;
            if (Lessons.IsWaitingForScreens)
                CloseScreen();
            else
                Click();
        }
    }

    /// <summary>Clicks what a lesson points at. False if there is nothing.</summary>
    public bool PressWhatIsAskedFor()
    {
        if (TutorialManager.ForcedButton(TutorialManager.ForcedInputID) is not { } button)
            return false;
        game.Click(button.Object.GetInParents<Canvas>()!.WorldToScreen(button.Rect.LocalToWorld(button.Rect.Rect.Centre)), frame: 0.1);
        return true;
    }

    /// <summary>Sees to whatever a lesson has left open.</summary>
    public void Answer()
    {
        for (var tries = 0; !SceneStateManager.Instance!.AllClosableScreensClosed && tries < 20; tries++)
            CloseScreen();
    }

    /// <summary>Feeds the cat. What lies above it takes no clicks until they pause.</summary>
    private void Click()
    {
        var isFeeding = game.Stage.Input.HitTest(Vector2.Zero)?.Get<ClickerInput>() is not null;
        game.Click(Vector2.Zero, frame: 0.1);
        if (!isFeeding)
            game.Step(SecondsToNotice, frame: 0.1);
    }

    private void CloseScreen()
    {
        if (s_answers.Select(game.Screen.Find).FirstOrDefault(static control => control is not null) is { } answer)
            game.Use(answer);
        else
            game.Press(Key.Escape, frame: 0.1);
        game.Step(0.3, frame: 0.1);
    }

    private void ComeNear(string lesson)
    {
        var feature = TutorialSequenceManager.TutorialStepDatabase.GetTutorialStepSequenceByID(lesson)!.FeatureTrigger!.Value;
        var at = App.DefinitionManager.GetTutorialFeatureUnlockDatabase().GetTutorialFeatureUnlockByID(feature)!;
        var world = WorldProgressionManager.Instance!;
        var progress = world.CurrentProgressionData;
        // A trophy before the last plate has to be won, too: other features may open with it.
        var isWon = at.NodeProgression == 0 || at.WorldProgression > progress.WorldProgression;
        var (district, plate) = isWon ? (at.WorldProgression - 1, progress.NodeMax) : (at.WorldProgression, at.NodeProgression - 1);
        if (progress.WorldProgression < district || (progress.WorldProgression == district && progress.Node < plate))
        {
            (progress.WorldProgression, progress.Node, progress.SubNode) = (district, plate, 0);
            progress.IsLooping = progress.IsBossReady = false;
            world.ProgressionMade();
        }

        while (isWon && !world.CanBeatBoss())
            ClickerEngine.Instance!.BaseClickerGenerator.LevelUp(10);
        // A rival that won once waits to be called.
        if (progress.IsLooping)
            game.Click("Boss");
    }
}

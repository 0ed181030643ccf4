/*
 * Runs short lessons in a game without a window and checks when they end: despite a listener that
 * throws, by the right clock, and only with the player present. The constructor adds the scene
 * state, then the managers, then the sequence manager, which the tests reach through its static
 * Instance. Time moves only by Play and by Clock.Advance.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

public sealed class LessonEndTests : IDisposable
{
    private readonly TestGame m_game = new();

    public LessonEndTests()
    {
        m_game.Add<SceneStateManager>();
        m_game.AddAllManagers();
        m_game.Add<TutorialSequenceManager>();
    }

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void TheGameGoesOnAndIsSavedAlthoughTheChefCannotLeave()
    {
        // The listener below throws when the dialogue is to be hidden. This handler takes the
        // fault, so the test can see whether the lesson still cleans up.
        m_game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnHideTutorialDialogue += static _ => throw new InvalidOperationException("A picture is missing.");
        var lessons = TutorialSequenceManager.Instance!;
        lessons.StartStepSequence(new TutorialStepSequence
        {
            ID = "lesson",
            SequenceSections = [new() { Sequence = [new TutorialStepBlockSave(), new TutorialStepWaitTime { WaitTime = 1 }] }]
        });
        // After half a second the one-second wait still runs, with saving blocked and the game
        // paused. Two more seconds carry it past the end.
        m_game.Play(0.5);
        Assert.True(lessons.IsInSequence && m_game.Profile.BlockSave && App.GameStateManager.IsPaused);
        m_game.Play(2);
        Assert.False(lessons.IsInSequence || m_game.Profile.BlockSave || App.GameStateManager.IsPaused);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TimeAsleepCountsOnlyWhereALessonWaitsForRealSeconds(bool gameClock)
    {
        var lessons = TutorialSequenceManager.Instance!;
        lessons.StartStepSequence(new TutorialStepSequence
        {
            ID = "lesson",
            SequenceSections = [new() { Sequence = [new TutorialStepWaitTime { WaitTime = 60, GameClock = gameClock }] }]
        });
        m_game.Play(1);
        Assert.True(lessons.IsInSequence);
        // The hour passes without a step of the stage. A wait of 60 real seconds is over with it,
        // while the game clock has counted only the two seconds played, so that lesson still runs.
        m_game.Clock.Advance(3600);
        m_game.Play(1);
        Assert.Equal(gameClock, lessons.IsInSequence);
    }

    [Fact]
    public void ALessonIsPatientWithAPlayerWhoIsAway()
    {
        var lessons = TutorialSequenceManager.Instance!;
        lessons.StartStepSequence(new TutorialStepSequence
        {
            ID = "lesson",
            SequenceSections = [new() { Sequence = [new TutorialStepForceInput { InputID = "GachaBuy" }] }]
        });
        // Nobody presses GachaBuy in this test. Twenty seconds while minimised must not end the
        // wait, but twenty in front of the player do.
        App.GameStateManager.IsMinimised = true;
        m_game.Play(20);
        Assert.True(lessons.IsInSequence);
        App.GameStateManager.IsMinimised = false;
        m_game.Play(20);
        Assert.False(lessons.IsInSequence);
    }
}

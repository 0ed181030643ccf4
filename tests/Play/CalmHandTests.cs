using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Play;

/// <summary>
/// Two clicks a second on one place of the cat, whatever appears there. Only when the clicks have led nowhere for a while does
/// the player pause, look, and do what is asked.
/// </summary>
public sealed class CalmHandTests : IDisposable
{
    private const int c_plates = 22;
    private const int c_trophies = 72;
    private const int c_mostRounds = 100;
    private const int c_clicksWithoutALook = 4;

    private readonly PlayedGame m_game = new(hasLessons: true);
    private readonly List<string> m_faults = [];
    private readonly Pupil m_pupil;

    public CalmHandTests() => m_pupil = new Pupil(m_game);

    private static WorldProgressionManager World => WorldProgressionManager.Instance!;

    private static SceneStateManager Screens => SceneStateManager.Instance!;

    public void Dispose() => m_game.Dispose();

    [Theory]
    [InlineData("cheek", 650, 1000)]
    [InlineData("chin", 540, 1110)]
    [InlineData("food", 660, 1300)]
    public void WhoeverOnlyClicksTheCatPaysAnswersAndSkipsNothing(string place, int x, int y)
    {
        m_game.ChooseCat();
        PlayedGame.Wallet.AddCurrency(CurrencyType.Premium, 500, save: false, updateUI: true);
        SeeTo(x, y);
        for (var plate = 1; plate <= c_plates; plate++)
            Reach(0, plate, x, y);
        for (var trophies = 1; trophies <= c_trophies; trophies++)
            Reach(trophies, 0, x, y);
        Assert.True(m_faults.Count == 0, $"Clicks on the {place} press\n{string.Join("\n", m_faults)}");
    }

    /// <summary>Plays to a plate or trophy. What lies before the last bites counts as played.</summary>
    private void Reach(int trophies, int plate, int x, int y)
    {
        var progress = World.CurrentProgressionData;
        (progress.WorldProgression, progress.Node) = plate > 0 ? (trophies, plate - 1) : (trophies - 1, progress.NodeMax);
        progress.SubNode = 0;
        progress.IsLooping = progress.IsBossReady = false;
        World.ProgressionMade();
        while (!World.CanBeatBoss())
            ClickerEngine.Instance!.BaseClickerGenerator.LevelUp(10);
        for (var rounds = 0; progress.WorldProgression < trophies || (plate > 0 && progress.Node < plate); rounds++)
        {
            Assert.True(rounds < c_mostRounds, $"No way to {trophies} trophies and {plate} plates. On the screen: {m_game.Screen}");
            Click(x, y);
            SeeTo(x, y);
        }

        for (var clicks = 0; clicks < 3 * c_clicksWithoutALook; clicks++)
            Click(x, y);
        SeeTo(x, y);
    }

    /// <summary>Goes on clicking the cat while something else is on the screen, and does what that asks for in between.</summary>
    private void SeeTo(int x, int y)
    {
        for (var rounds = 1; Pupil.Lessons.IsInSequence || !Screens.AllPermanentScreensClosed; rounds++)
        {
            Assert.True(rounds < c_mostRounds, $"{Pupil.Lessons.CurrentTutorialStepSequence?.ID} never ends. On the screen: {m_game.Screen}");
            for (var clicks = 0; clicks < c_clicksWithoutALook; clicks++)
                Click(x, y);
            var isAsked = TutorialManager.ForcedInput || Pupil.Lessons.IsWaitingForScreens || !Pupil.Lessons.IsInSequence;
            if (!isAsked && rounds % 5 > 0)
                continue;
            m_game.Step(Pupil.SecondsToNotice, frame: 0.1);
            if (TutorialManager.ForcedInput)
                m_pupil.PressWhatIsAskedFor();
            else if (!Screens.AllClosableScreensClosed)
                m_pupil.Answer();
            else if (!Pupil.Lessons.IsInSequence)
                m_game.Press(Key.Escape, frame: 0.1);
            m_game.Step(0.3, frame: 0.1);
        }
    }

    private void Click(int x, int y)
    {
        var met = m_game.Stage.Input.HitTest(PlayedGame.PlaceOf(x, y));
        var button = met?.Name == "Lesson" ? TutorialManager.ForcedButton(TutorialManager.ForcedInputID) : met?.GetInParents<UberButton>();
        if (button is not null)
            button.OnButtonPressed += Note;
        App.GameEventManager.OnTutorialDialogueContinue += NoteLine;
        m_game.Click(x, y, frame: 0.05);
        App.GameEventManager.OnTutorialDialogueContinue -= NoteLine;
        if (button is not null)
            button.OnButtonPressed -= Note;
        m_game.Step(0.4, frame: 0.1);

        void NoteLine() => m_faults.Add($"a line of lesson {Pupil.Lessons.CurrentTutorialStepSequence?.ID} away");

        void Note()
        {
            if (button!.CostsSomething || Pupil.Lessons.IsInSequence || button.Object.GetInParents<OpensUnasked>() is not null)
                m_faults.Add($"{Screen.PathOf(button.Object)} at {World.CurrentProgressionData.WorldProgression} trophies, lesson {Pupil.Lessons.CurrentTutorialStepSequence?.ID}");
        }
    }
}

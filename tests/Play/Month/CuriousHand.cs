/*
 * Plays by what the screen shows, one turn after another, until the given game time is over. A
 * turn waits while the game loads, pets the cat during a break, follows a lesson, eats and spends
 * at home, or looks around an open screen. The turns share the time of the last progress; when
 * that lies too far back, Play complains and gives up. GoHome works apart from the turns and
 * closes what is open, with a limit of its own.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Play;

/// <summary>
/// The hand of a player who knows nothing but what the screen shows: does what lessons ask, eats, sweeps coins up, spends
/// them, looks behind badges first and behind the least known button next.
/// </summary>
internal sealed class CuriousHand(PlayedGame game, Random random, Action<string> complain)
{
    private const double c_frame = 0.1;
    private const double c_secondsToEat = 8;
    private const double c_bitesASecond = 4;
    private const double c_secondsToLook = 0.6;
    private const double c_patience = 90;
    /// <summary>
    /// During a break, one turn in so many on average treats the screen like any other, so some
    /// breaks are left early.
    /// </summary>
    private const int c_turnsToLosePatience = 100;
    private const int c_mostPressesOnAVisit = 8;
    private const int c_visitsBetweenSewing = 12;

    /// <summary>
    /// By identity of the control, and kept for the life of the hand, so that a later session goes
    /// on with what was pressed least.
    /// </summary>
    private readonly Dictionary<string, int> m_presses = [];
    private int m_pressesOnThisVisit;
    private int m_visits;
    /// <summary>
    /// In seconds of the game. Play sets it anew at its start, or the time between two sessions
    /// would count as being stuck.
    /// </summary>
    private double m_lastProgress;

    /// <summary>Called after everything that the hand does.</summary>
    public Action? Looked { get; init; }

    /// <summary>Called while the game still answers a press.</summary>
    public Action? Pressed { get; init; }

    /// <summary>Hears of every press, to follow what led to a fault.</summary>
    public Action<string>? Tell { get; init; }

    /// <summary>
    /// Counts what goes through the hand's own Press; bites, powers and coins that are used
    /// directly are left out.
    /// </summary>
    public int Presses { get; private set; }

    private static bool IsHome => SceneStateManager.Instance!.AllPermanentScreensClosed;

    /// <summary>
    /// The order matters: while the app boots, the managers behind it are not asked. A missing
    /// scene manager counts as busy too.
    /// </summary>
    private static bool IsBusy => App.Instance!.IsBooting || ModeManager.Instance!.IsChangingModes
        || SceneStateManager.Instance is not { IsLoadingInitialScenes: false, IsLoadingOrUnloadingScene: false };

    private static bool IsAtTable => !IsBusy && IsHome && !Lessons.IsInSequence;

    private static WorldProgressionManager World => WorldProgressionManager.Instance!;

    private static TutorialSequenceManager Lessons => TutorialSequenceManager.Instance!;

    public void Play(double seconds)
    {
        m_lastProgress = game.Seconds;
        // A turn is played to its end, so the last one may run over the given time.
        for (var end = game.Seconds + seconds; game.Seconds < end;)
        {
            TakeATurn();
            Looked?.Invoke();
            if (game.Seconds - m_lastProgress < c_patience)
                continue;
            complain($"Nothing can be done for {c_patience} seconds. {Situation()}");
            return;
        }
    }

    /// <summary>Closes everything by key; a screen that stays is a dead end.</summary>
    public void GoHome()
    {
        // A donut run with all its extensions ends in its own time.
        const int mostTries = 300;
        for (var tries = 0; IsBusy || !IsHome; tries++)
        {
            // At 0.6 seconds a try, this gives the game about 180 seconds to let go.
            if (tries > mostTries)
            {
                complain($"There is no way home. {Situation()}");
                return;
            }
            // Outside lessons, tries 3, 7, 11 and so on press a button instead of Escape, for
            // screens that want an answer.
            if (!IsBusy && Lessons.IsInSequence)
                FollowLesson();
            else if (!IsBusy && tries % 4 == 3 && Choose() is { } answer)
                Press(answer);
            else
                game.Press(Key.Escape);
            game.Step(c_secondsToLook, c_frame);
        }
    }

    private void TakeATurn()
    {
        if (IsBusy)
        {
            // Waiting is not progress: loading that lasts as long as the patience is reported.
            game.Step(c_frame, c_frame);
            return;
        }
        if (App.GameStateManager.IsWatchingAd && random.Next(c_turnsToLosePatience) != 0)
            PetTheCat();
        else if (Lessons.IsInSequence)
            FollowLesson();
        else if (IsHome)
            BeAtHome();
        else
            LookAround();
    }

    private string Situation() =>
        $"Lesson: {Lessons.CurrentTutorialStepSequence?.ID ?? "none"} {TutorialManager.ForcedInputID}, mode {ModeManager.Current}, "
        + $"open: {string.Join(", ", SceneStateManager.Instance!.OpenScreens.Where(static screen => !screen.IsPermanent).Select(static screen => screen.SceneName))}, "
        + $"to press: {game.Screen}";

    private void FollowLesson()
    {
        // Taken before the click, which may change both. Only a new step or a new request counts
        // as progress here, so a lesson that ignores its own button is found out.
        var (lesson, asked) = (Lessons.CurrentTutorialStepSequence, TutorialManager.ForcedInputID);
        if (TutorialManager.ForcedInput)
            game.Step(asked == TutorialDialogueManager.ContinueID ? Pupil.SecondsToRead : Pupil.SecondsToNotice, c_frame);
        if (TutorialManager.ForcedButton(asked) is { } button)
            game.Click(button.Object.GetInParents<Canvas>()!.WorldToScreen(button.Rect.LocalToWorld(button.Rect.Rect.Centre)), c_frame);
        else if (Lessons.IsWaitingForScreens && Choose() is { } way)
            Press(way);
        else
            game.Click(Vector2.Zero, c_frame);
        if (lesson != Lessons.CurrentTutorialStepSequence || asked != TutorialManager.ForcedInputID)
            m_lastProgress = game.Seconds;
    }

    private void BeAtHome()
    {
        m_pressesOnThisVisit = 0;
        m_lastProgress = game.Seconds;
        // Eats for 8 seconds, and on to the end of a fight with a boss, but stops as soon as a
        // lesson, a screen or loading gets in the way.
        for (var end = game.Seconds + c_secondsToEat; (game.Seconds < end || World.IsVersingBoss) && IsAtTable;)
        {
            // Powers are kept for a fight that would be lost without them.
            if (World is { IsVersingBoss: true, ProgressionPaused: false } && !World.CanBeatBoss() && Power() is { } power)
                game.Use(power);
            else
                game.Click(Vector2.Zero, c_frame);
        }
        // Either may have left a screen open, so the rest of the visit is dropped and the next
        // turn looks afresh.
        if (!IsAtTable || TakeGift() || TakeMapPrizes())
            return;
        foreach (var coins in game.Screen.Controls.FindAll(static control => control.Name.StartsWith("Side", StringComparison.Ordinal)))
            game.Use(coins);
        Spend();
        // Sews on visits 12, 24 and so on. A visit that was called away before this point is not
        // counted.
        if (IsAtTable && ++m_visits % c_visitsBetweenSewing == 0)
            Sew();
        if (!IsAtTable)
            return;
        if (CouldWin() && game.Screen.Find("Boss") is { } rival)
        {
            Tell?.Invoke($"{game.Seconds:0} fights");
            game.Use(rival);
        }
        else if (Choose() is { } control)
            Press(control);
    }

    /// <summary>Who stays to the end of a break gets what it was for.</summary>
    private void PetTheCat()
    {
        game.Click(Vector2.Zero, c_frame);
        m_lastProgress = game.Seconds;
    }

    private bool TakeGift()
    {
        if (game.Screen.Find("GiftCat") is not { } cat)
            return false;
        game.Use(cat);
        game.Step(c_secondsToLook, c_frame);
        if (!IsBusy && game.Screen.Controls.Find(static control => control is { IsGolden: true, Name: "Claim" }) is { } gift)
            Press(gift);
        // True even if there was nothing to claim, since the cat has been used and home may be
        // covered.
        return true;
    }

    private bool TakeMapPrizes()
    {
        if (ModeManager.Current != ModeType.MainMode || ProgressionRewardManager.Instance!.GetNextAvailableRewardDefinition() is null
            || game.Screen.Find("Map") is not { } map)
            return false;
        Press(map);
        // The screen is searched anew for each prize, because a press may change it or start a
        // break.
        for (var i = 0; i < c_mostPressesOnAVisit && !IsCalledAway() && !App.GameStateManager.IsWatchingAd
            && game.Screen.Controls.Find(static control => control.IsGolden && control.Path.StartsWith("MapScene", StringComparison.Ordinal)) is { } prize; i++)
            Press(prize);
        return true;
    }

    private void Spend()
    {
        if (game.Screen.Find("clicker") is not { } feast)
            return;
        game.Use(feast);
        game.Step(c_secondsToLook, c_frame);
        new Purse(game) { IsCalledAway = IsCalledAway, Tell = Tell }.Spend();
        LeaveTheSheet();
    }

    private void Sew()
    {
        new Needle(game) { IsCalledAway = IsCalledAway, Tell = Tell }.Sew();
        LeaveTheSheet();
    }

    private void LeaveTheSheet()
    {
        // Escape is only for a sheet that is still open; otherwise just the time passes.
        if (!IsCalledAway() && !IsHome)
            game.Press(Key.Escape);
        game.Step(c_secondsToLook, c_frame);
    }

    private static bool IsCalledAway() => IsBusy || Lessons.IsInSequence;

    private Control? Power() => game.Screen.Controls.Find(static control => control.Button.Get<SkillButtonUI>() is not null);

    /// <summary>By own bites and those of the friends together.</summary>
    private static bool CouldWin()
    {
        var engine = ClickerEngine.Instance!;
        // With bites of 10 and friends who eat 60 a second, this is 4 * 10 + 60 = 100. Within 30
        // seconds that makes 3000: a boss of 2999 is fought, one of 3000 is not.
        var eaten = c_bitesASecond * engine.BaseClickerGenerator.GeneratorOutput(false, false) + engine.GetIdleOutputPerSecond(false);
        return World.CurrentProgressionData.SubNodeMax * World.GetBossMultiplier() < eaten * World.GetBossTime();
    }

    private void LookAround()
    {
        // After 8 presses only Escape follows, screen by screen, until home sets the count back.
        // If Escape changes nothing, the count starts again and buttons get another chance.
        if (m_pressesOnThisVisit++ < c_mostPressesOnAVisit && Choose() is { } control)
        {
            Press(control);
            return;
        }
        var before = Looks();
        game.Press(Key.Escape);
        game.Step(c_secondsToLook, c_frame);
        if (IsBusy || before != Looks())
            m_lastProgress = game.Seconds;
        else
            // Some screens want an answer.
            m_pressesOnThisVisit = 0;
    }

    private void Press(Control control)
    {
        var before = Looks();
        m_presses[control.Identity] = m_presses.GetValueOrDefault(control.Identity) + 1;
        Presses++;
        Tell?.Invoke($"{game.Seconds:0} {control.Path} \"{control.Words}\"");
        game.Use(control);
        // Who listens may cut the power and start the game again, so whether it is busy is asked
        // only after this.
        Pressed?.Invoke();
        if (IsBusy)
        {
            m_lastProgress = game.Seconds;
            return;
        }
        game.Step(c_secondsToLook, c_frame);
        if (before != Looks())
            m_lastProgress = game.Seconds;
    }

    /// <summary>
    /// Paths without their words: a label that merely counts on is no progress, a button that comes
    /// or goes is.
    /// </summary>
    private string Looks() => string.Join(' ', game.Screen.Controls.Select(static control => control.Path));

    /// <summary>Badges first, then what was pressed the least; the way out comes last.</summary>
    private Control? Choose()
    {
        var isLeaving = SceneStateManager.Instance!.IsSceneLoaded(SceneName.ExitGamePopup);
        // The division is one of whole numbers: a badge pressed 5 times ranks as 5 / 3 = 1, level
        // with a plain button pressed once. A Close never pressed ranks as 2. Chance decides
        // between equals, and null means that there is nothing to press.
        return game.Screen.Controls.Where(control => !isLeaving || control.Name != "Leave")
            .OrderBy(control => m_presses.GetValueOrDefault(control.Identity) / (control.HasBadge ? 3 : 1) + (control.Name == "Close" ? 2 : 0))
            .ThenBy(_ => random.Next()).FirstOrDefault();
    }

}

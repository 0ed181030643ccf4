/*
 * Handles the buttons of the developers' popup: closing it, putting the clock forward and adding
 * trophies. AddEvents and RemoveEvents must stay in step, or a handler would remain attached or
 * run twice.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>Live figures for developers, and ways to what players reach only after days.</summary>
public sealed class DebugScreen : ScreenBase
{
    private const int c_trophies = 10;

    /// <summary>
    /// Jumps add up: three of them put the clock 24 hours ahead.
    /// </summary>
    private static readonly TimeSpan s_time = TimeSpan.FromHours(8);

    public UberButton CloseScreenButton { get; set; } = null!;

    public UberButton TimeButton { get; set; } = null!;

    public UberButton TrophyButton { get; set; } = null!;

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void AddEvents()
    {
        CloseScreenButton.OnButtonPressed += CloseScreen;
        TimeButton.OnButtonPressed += JumpInTime;
        TrophyButton.OnButtonPressed += AddTrophies;
    }

    protected override void RemoveEvents()
    {
        CloseScreenButton.OnButtonPressed -= CloseScreen;
        TimeButton.OnButtonPressed -= JumpInTime;
        TrophyButton.OnButtonPressed -= AddTrophies;
    }

    /// <summary>
    /// Only a JumpingClock can be put forward; with another clock the button is disabled.
    /// </summary>
    protected override void RefreshScreen() =>
        TimeButton.SetButtonState(Stage.Clock is JumpingClock ? ButtonState.Standard : ButtonState.Disabled);

    private void JumpInTime()
    {
        CloseScreen();
        (Stage.Clock as JumpingClock)?.Jump(s_time);
    }

    /// <summary>Reloads the game, so that every feature on the way is unlocked.</summary>
    private void AddTrophies()
    {
        // Changes the main game's progress, even if another mode is being played.
        var progression = WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode)!;
        progression.WorldProgression += c_trophies;
        (progression.Node, progression.SubNode) = (0, 0);
        // These states belong to the node just left, so they are cleared along with the position.
        progression.IsLooping = progression.IsBossReady = false;
        // Comes last, because the game begins again from profile data that must already hold the
        // new progress.
        App.Instance!.Begin(new GameCloudSaveFactory().GetCurrentProfileData());
    }
}

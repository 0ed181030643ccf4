using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The screen of a donut run, with its exit and the popup of its prize.</summary>
public sealed class DailyDonutsScreen : ScreenBase
{
    public UberButton Stop { get; set; } = null!;

    public DailyDonutsExitConfirmationPopup DailyDonutsExitConfirmationPopup { get; set; } = null!;

    public DailyDonutsEndPopup DailyDonutsEndPopup { get; set; } = null!;

    public void ExitEventButtonPressed()
    {
        if (ModeManager.Instance is { IsChangingModes: false } && !DailyDonutsEndPopup.IsOpen())
            DailyDonutsExitConfirmationPopup.OpenScreen();
    }

    public static void ExitConfirmed() => App.GameEventManager.DailyDonutEventForceGameEnded();

    /// <summary>Returns to the main mode, where the run's prize is paid.</summary>
    public void ExitEvent()
    {
        DailyDonutsExitConfirmationPopup.CloseScreen();
        DailyDonutsEndPopup.CloseScreen();
        ModeManager.Instance!.ChangeMode(ModeType.MainMode);
    }

    public override bool BackButtonPressed()
    {
        ExitEventButtonPressed();
        return true;
    }

    protected override void AddEvents()
    {
        Stop.OnButtonPressed += ExitEventButtonPressed;
        App.GameEventManager.OnDailyDonutEventGameTimeEnded += TimeEnded;
    }

    protected override void RemoveEvents()
    {
        Stop.OnButtonPressed -= ExitEventButtonPressed;
        App.GameEventManager.OnDailyDonutEventGameTimeEnded -= TimeEnded;
    }

    private void TimeEnded(DailyDonutEvent run)
    {
        DailyDonutsExitConfirmationPopup.CloseScreen();
        DailyDonutsEndPopup.OpenScreen();
    }
}

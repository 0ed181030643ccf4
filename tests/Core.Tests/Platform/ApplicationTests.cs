using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class ApplicationTests : StageTest
{
    [Fact]
    public void PauseFocusAndEndAreToldApart()
    {
        var heard = new List<string>();
        Action<bool> onPause = isPaused => heard.Add("paused " + isPaused);
        Application.ApplicationPaused += onPause;
        Application.ApplicationFocused += hasFocus => heard.Add("focus " + hasFocus);
        Application.ApplicationQuit += () => heard.Add("end");

        Stage.Notices.Tell(WindowEventKind.FocusLost);
        Stage.Notices.Tell(WindowEventKind.Paused);
        Stage.Notices.Tell(WindowEventKind.Resumed);
        Stage.Notices.Tell(WindowEventKind.Resized);
        Application.ApplicationPaused -= onPause;
        Stage.Notices.Tell(WindowEventKind.Paused);
        Stage.Notices.Quit();

        Assert.Equal(["focus False", "paused True", "paused False", "end"], heard);
    }

    [Fact]
    public void AlertsReportKnownButtonsWhileTheirParentLives()
    {
        var dialog = new FakeDialog();
        var parent = new SceneObject("parent");
        var former = AlertView.CreatePlatform;
        AlertView.CreatePlatform = () => dialog;
        var alert = new AlertView(parent);
        AlertView.CreatePlatform = former;
        var pressed = new List<int>();
        alert.ButtonPressed += pressed.Add;

        alert.Show("Update", "There is a new version", "Get it");
        alert.ShowAlways("Update", "There is a new version", "Get it");
        dialog.Respond(1);
        dialog.Respond(3);
        dialog.Respond(-1);
        parent.DestroyNow();
        dialog.Respond(0);

        Assert.Equal([1], pressed);
        Assert.Equal([false, true], dialog.Shown);
    }

    private sealed class FakeDialog : IAlertViewPlatform
    {
        public Action<int> Respond { get; private set; } = _ => { };

        public List<bool> Shown { get; } = [];

        public void Initialise(Action<int> respond) => Respond = respond;

        public void Show(string title, string message, string button0, string? button1, string? button2, bool displayAlways)
        {
            Assert.Null(button1);
            Shown.Add(displayAlways);
        }

        public bool IsVisible() => false;

        public void Hide()
        {
        }
    }
}

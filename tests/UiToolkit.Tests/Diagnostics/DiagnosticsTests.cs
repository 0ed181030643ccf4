/*
 * Tests the frame counter, the on-screen console, the drag threshold and the credits text. Log
 * output and screen resolution are shared by the whole process, so the tests that change them put
 * them back.
 */
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class DiagnosticsTests : StageFixture
{
    [Fact]
    public void FramesAreCountedInPeriodsThatKeepTheirBeat()
    {
        var label = Add<SmartText>();
        var counter = label.Object.Add<FPSCounter>();
        // One frame of 1.25 seconds gives 1 / 1.25 = 0.80 frames a second.
        Step(seconds: 1.25);
        Assert.Equal("0.80 fps", label.Text);
        // The next period ends a quarter of a second later, not half a second.
        Step(8);
        Assert.Equal("32.00 fps", label.Text);

        counter.ToggleDisplay(false);
        // Time spent hidden doesn't count: the 15 frames after it make 15/32 of a second, just
        // short of a period, and the label stays.
        Step(seconds: 8);
        counter.ToggleDisplay(true);
        Step(15);
        Assert.Equal((true, "32.00 fps"), (counter.IsEnabled, label.Text));
        Step(4, seconds: 0.25);
        Assert.NotEqual("32.00 fps", label.Text);
    }

    [Fact]
    public void TheConsoleShowsTheLastLinesWhereverTheyGoOtherwise()
    {
        var output = EngineLog.Output;
        // The console must get its lines even when the usual output swallows them.
        EngineLog.Output = static (_, _) => { };
        try
        {
            var viewer = Add<ConsoleViewer>();
            viewer.Text = Add<SmartText>();
            viewer.MaxLogs = 2;
            EngineLog.Info("first");
            var other = new Thread(static () => EngineLog.Error("<b>second"));
            other.Start();
            // Waiting for the thread fixes the order of the lines. With room for two, "first"
            // drops out.
            other.Join();
            EngineLog.Warning("third");
            Step();
            // The opening bracket of the message is escaped, so its text can't act as markup.
            Assert.StartsWith("<color=#05F>[Error]</color> <lt/>b>second\n", viewer.Text.Text);
            Assert.Contains(
                $"<color=#05F>[Warning]</color> third\n{nameof(DiagnosticsTests)}.{nameof(TheConsoleShowsTheLastLinesWhereverTheyGoOtherwise)}\n",
                viewer.Text.Text);

            viewer.Object.DestroyNow();
            // Logging after the viewer is destroyed must not fail.
            EngineLog.Info("to nobody");
        }
        finally
        {
            EngineLog.Output = output;
        }

    }

    [Fact]
    public void APressWandersAnEighthOfAnInchOnAnyScreen()
    {
        Add<DPIDragThreshold>();
        Assert.Equal(12, Stage.Input.DragThreshold);
        // With fewer pixels across the same screen, an eighth of an inch shrinks from 12 to 6.
        ScreenUtils.SetMaxWidthScreenResolution(540);
        Step();
        Assert.Equal(6, Stage.Input.DragThreshold);
        ScreenUtils.ResetToNativeResolution();
    }

    [Fact]
    public void CreditsAreWrittenLineByLine()
    {
        Assert.Equal("A\nB\n", CreditsData.BlockFormat(["A", "B"]));
        Assert.Null(CreditsData.LoadFromResources());
    }
}

/*
 * Checks that OpenURL leaves a web address in the clipboard when no browser takes it, and ignores
 * a file address.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

[Collection("Screen")]
public sealed class UtilURLTests
{
    [Fact]
    public void AnAddressThatNoProgramTakesLandsInTheClipboardAndAnUnsafeOneNowhere()
    {
        using var studio = new ScreenStudio();
        // Off screen there is no browser.
        using var window = new SdlWindow(new WindowOptions { IsOffScreen = true });
        using var view = new StageWindow(studio.Stage, window);
        // A known text, so that an untouched clipboard can be told from an emptied one.
        window.Clipboard = "mine";

        UtilURL.OpenURL("file:///bin/sh");
        Assert.Equal("mine", window.Clipboard);
        UtilURL.OpenURL("https://crumb.club/help");
        Assert.Equal("https://crumb.club/help", window.Clipboard);
    }
}

/*
 * Checks the interface kit by what a player would meet: colours in a rendered picture, and clicks
 * and key presses on a popup. ScreenStudio supplies the stage, the input and the photographs,
 * while KitPage builds the pieces on a shared canvas.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class KitTests : IDisposable
{
    private readonly ScreenStudio m_studio = new();
    private readonly SceneObject m_canvas = Kit.Canvas(new SceneObject("screen"));

    public void Dispose() => m_studio.Dispose();

    [Fact]
    public void EveryPieceIsSeenWhereItIsPlaced()
    {
        KitPage.BuildPieces(m_canvas);
        var picture = m_studio.Photograph("kit");

        AssertColour("#FFF6E4", picture, 380, 62); // counter
        AssertColour("#2FB8AE", picture, 70, 210); // the three states of a button
        AssertColour("#FFC42E", picture, 410, 210);
        AssertColour("#CDBDBB", picture, 750, 210);
        AssertColour("#FFE9C9", picture, 500, 900); // card
        AssertColour("#FF7A88", picture, 600, 1530); // header
    }

    [Fact]
    public void PopupTakesPressesAndFocusFromWhatLiesBehind()
    {
        var pressed = "";
        var behind = Kit.Button(m_canvas, 100, 100, 300, 116, "Claim");
        behind.OnButtonPressed += () => pressed += "behind ";
        var popup = KitPage.BuildPopup(m_canvas);
        var leave = popup.Panel.Find("Leave")!.Get<UberButton>()!;
        leave.OnButtonPressed += () => pressed += "leave ";
        m_studio.Game.Play(0.5);

        // This click falls within the button behind, which starts at 100, 100 and measures 300 by
        // 116, yet only the popup's button may answer.
        m_studio.Click(200, 150);
        m_studio.Click(300, 1150);
        Assert.Equal("leave ", pressed);

        m_studio.Press(Key.Tab);
        m_studio.Press(Key.Tab);
        // After three steps the focus must still be on a child of the panel, not on the button
        // behind.
        m_studio.Press(Key.Tab);
        var focused = m_studio.Stage.Input.Focus.Current!.Object;
        m_studio.Photograph("popup");
        Assert.Equal(popup.Panel, focused.Parent);
        Assert.True(focused.Find("Look/FocusRing")!.ActiveSelf);
    }

    /// <summary>
    /// Positions are in canvas units and the picture has half that size, so 380, 62 reads pixel
    /// 190, 31. The differences of the three channels are summed and must stay below 20, which lets
    /// slight shading pass.
    /// </summary>
    private void AssertColour(string expected, Picture picture, float x, float y)
    {
        Colour32 wanted = Colour.Html(expected);
        var found = picture[(int)(x / 2), (int)(y / 2)];
        Assert.True(
            Math.Abs(found.R - wanted.R) + Math.Abs(found.G - wanted.G) + Math.Abs(found.B - wanted.B) < 20,
            $"at {x}, {y}: #{found.ToHtml()} instead of {expected}");
    }
}

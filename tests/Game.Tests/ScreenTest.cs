using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game;

/// <summary>A test that looks at a screen: half as large as drawn, over an empty world.</summary>
[Collection("Screen")]
public abstract class ScreenTest : IDisposable
{
    private protected ScreenTest()
    {
        Studio = new ScreenStudio();
        Canvas = Kit.Canvas(new SceneObject("screen"));
    }

    private protected ScreenStudio Studio { get; }

    private protected SceneObject Canvas { get; }

    public void Dispose()
    {
        Studio.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Compares what is seen at a place given as drawn, give or take a shade.</summary>
    private protected static void AssertColour(string expected, Picture picture, float x, float y)
    {
        Colour32 wanted = Colour.Html(expected);
        var found = picture[(int)(x / 2), (int)(y / 2)];
        Assert.True(
            Math.Abs(found.R - wanted.R) + Math.Abs(found.G - wanted.G) + Math.Abs(found.B - wanted.B) < 20,
            $"at {x}, {y}: #{found.ToHtml()} instead of {expected}");
    }
}

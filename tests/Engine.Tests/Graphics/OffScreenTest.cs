namespace CrumbClub.Engine.Tests;

/// <summary>A small window off screen in which a canvas unit is a tenth of a pixel: 108 x 192 pixels.</summary>
[Collection("Screen")]
public abstract class OffScreenTest : IDisposable
{
    protected SdlWindow Window { get; } = new(new WindowOptions { IsOffScreen = true, Width = 108, Height = 192 });

    protected DrawList List { get; } = new();

    public virtual void Dispose()
    {
        Window.Dispose();
        GC.SuppressFinalize(this);
    }

    protected Picture Show()
    {
        Window.Renderer.Draw(List, Window.Fit, Colour.Black, Colour.Black);
        Window.Present();
        return Window.Renderer.Capture(0, 0, Window.Fit.Width, Window.Fit.Height);
    }

    /// <summary>Compares the pixel under a place on the canvas, give or take what drivers round differently.</summary>
    protected void AssertColour(string expected, Picture picture, float x, float y)
    {
        var pixel = Window.Fit.ToPixel(new System.Numerics.Vector2(x, y));
        var found = picture[(int)pixel.X, (int)pixel.Y];
        Colour32 wanted = Colour.Html(expected);
        const int tolerance = 3;
        Assert.True(
            Math.Abs(found.R - wanted.R) <= tolerance && Math.Abs(found.G - wanted.G) <= tolerance
            && Math.Abs(found.B - wanted.B) <= tolerance,
            $"at {x}, {y}: #{found.ToHtml()} instead of {expected}");
    }
}

using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

/// <summary>A stage shown in a small window off screen, in which a canvas unit is a quarter of a pixel.</summary>
public abstract class ScreenFixture : StageFixture
{
    private readonly SdlWindow m_window = new(new WindowOptions { IsOffScreen = true, Width = 270, Height = 480 });
    private readonly StageWindow m_stageWindow;

    protected ScreenFixture() => m_stageWindow = new StageWindow(Stage, m_window);

    public override void Dispose()
    {
        m_stageWindow.Dispose();
        base.Dispose();
        m_window.Dispose();
    }

    /// <summary>A plain area of that colour with its middle at that place.</summary>
    protected SceneObject Box(string colour, float x, float y, float width, float height, SceneObject? parent = null) =>
        Box<Image>(colour, x, y, width, height, parent).Object;

    protected T Box<T>(string colour, float x, float y, float width, float height, SceneObject? parent = null)
        where T : Graphic, new()
    {
        var box = new SceneObject(colour, parent ?? Canvas.Object);
        box.Rect.Size = new Vector2(width, height);
        box.Rect.Position = new Vector2(x, y);
        var graphic = box.Add<T>();
        graphic.Colour = Colour.Html(colour);
        return graphic;
    }

    /// <summary>Lets a frame pass and looks at it: the brightness from 0 to 255 at some places, as red, green and blue.</summary>
    protected string Look(params ReadOnlySpan<Vector2> places)
    {
        Step();
        m_window.Renderer.Draw(Stage.Display.Picture, m_window.Fit, Colour.Black, Colour.Black);
        var picture = m_window.Renderer.Capture(0, 0, m_window.Fit.Width, m_window.Fit.Height);
        var found = new List<string>();
        foreach (var place in places)
        {
            var pixel = m_window.Fit.ToPixel(place);
            var colour = picture[(int)pixel.X, (int)pixel.Y];
            // In steps of 16: drivers round differently.
            found.Add($"{Step16(colour.R)},{Step16(colour.G)},{Step16(colour.B)}");
        }
        return string.Join(' ', found);

        static int Step16(byte value) => (value + 8) / 16;
    }
}

using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class StageWindowTests : OffScreenTest
{
    private readonly ManualClock m_clock = new(new DateTime(2026, 12, 25, 0, 0, 0, DateTimeKind.Utc));
    private readonly Stage m_stage;
    private readonly SceneObject m_root;
    private readonly StageWindow m_view;

    public StageWindowTests()
    {
        m_stage = new Stage(m_clock, new Random(1));
        m_root = new SceneObject("canvas", null, hasArea: true);
        m_root.Add<Canvas>();
        m_view = new StageWindow(m_stage, Window);
    }

    public override void Dispose()
    {
        m_view.Dispose();
        m_stage.Dispose();
        base.Dispose();
    }

    [Fact]
    public void AMaskCutsItsChildrenToItsShapeAndNothingElse()
    {
        var ring = Box("ring", m_root, 0, 600, "white");
        // Only the upper half of the shape is there.
        var half = new Texture(1, 2) { IsSmooth = false };
        half.Write(0, 0, 1, 2, [0, 0, 0, 0, 255, 255, 255, 255]);
        ring.Sprite = new Sprite(half);
        ring.Object.Add<Mask>();
        var inner = Box("inner", ring.Object, -100, 400, "red");
        inner.Object.Add<Mask>();
        Box("leaf", inner.Object, 0, 600, "blue");
        Box("after", m_root, 0, 200, "lime").Rect.Position = new Vector2(250, -100);

        var picture = Step();
        AssertColour("blue", picture, -100, 100);
        AssertColour("black", picture, -100, -100);
        AssertColour("white", picture, 200, 200);
        AssertColour("black", picture, 200, 350);
        AssertColour("lime", picture, 250, -100);
    }

    [Fact]
    public void AClickInTheWindowReachesTheButtonAndAStillPictureIsKept()
    {
        var button = Box("button", m_root, 300, 200, "red").Object.Add<Button>();
        button.Clicked += () => button.Get<Image>()!.Colour = Colour.Html("lime");
        AssertColour("red", Step(), 300, 0);
        // The first picture of each size is drawn twice.
        Step();
        var pictures = m_stage.Display.PictureCount;
        Step();
        Assert.Equal(pictures, m_stage.Display.PictureCount);

        Window.Post(new WindowEvent(WindowEventKind.PointerDown) { Position = new Vector2(300, 0) });
        Window.Post(new WindowEvent(WindowEventKind.PointerUp) { Position = new Vector2(300, 0) });
        AssertColour("lime", Step(), 300, 0);
    }

    [Fact]
    public void AfterANightAsleepAllIsDrawnAnew()
    {
        Box("lamp", m_root, 0, 200, "red");
        Step();
        Step();
        Step();
        Assert.False(m_view.HasChanged);
        m_clock.Advance(8 * 3600);
        Step();
        Assert.True(m_view.HasChanged);
    }

    [Fact]
    public void WhatChangedBehindOtherWindowsIsDrawnOnceTheyAreGone()
    {
        var lamp = Box("lamp", m_root, 0, 200, "red");
        Step();
        m_stage.Notices.Tell(WindowEventKind.Covered);
        lamp.Colour = Colour.Html("lime");
        AssertColour("red", Step(), 0, 0);
        m_stage.Notices.Tell(WindowEventKind.Uncovered);
        Window.Post(new WindowEvent(WindowEventKind.Uncovered));
        AssertColour("lime", Step(), 0, 0);
    }

    private static Image Box(string name, SceneObject parent, float x, float size, string colour)
    {
        var image = new SceneObject(name, parent).Add<Image>();
        image.Rect.Size = new Vector2(size);
        image.Rect.Position = new Vector2(x, 0);
        image.Colour = Colour.Html(colour);
        return image;
    }

    private Picture Step()
    {
        m_view.Step();
        return Window.Renderer.Capture(0, 0, Window.Fit.Width, Window.Fit.Height);
    }
}

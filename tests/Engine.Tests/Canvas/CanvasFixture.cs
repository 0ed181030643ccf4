using System.Numerics;

namespace CrumbClub.Engine.Tests;

/// <summary>A stage with one canvas and a player's hand.</summary>
public abstract class CanvasFixture : StageFixture
{
    protected CanvasFixture()
    {
        Root = new SceneObject("canvas", null, hasArea: true);
        Root.Add<Canvas>();
    }

    protected SceneObject Root { get; }

    /// <summary>An image of that size with its middle at that place.</summary>
    protected static SceneObject Box(string name, SceneObject parent, float x, float y, float width, float height)
    {
        var box = new SceneObject(name, parent);
        box.Rect.Size = new Vector2(width, height);
        box.Rect.Position = new Vector2(x, y);
        box.Add<Image>();
        return box;
    }

    /// <summary>Does one thing with the mouse, or with a finger, and lets a frame pass.</summary>
    protected void Point(WindowEventKind kind, float x, float y, int pointer = 0)
    {
        Stage.Input.Feed(new WindowEvent(kind) { Position = new Vector2(x, y), Pointer = pointer });
        Step();
    }

    protected void Click(float x, float y)
    {
        Point(WindowEventKind.PointerDown, x, y);
        Point(WindowEventKind.PointerUp, x, y);
    }

    protected void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyDown) { Key = key, Modifiers = modifiers });
        Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyUp) { Key = key });
        Step();
    }
}

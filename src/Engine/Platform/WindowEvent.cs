using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>One notice from the window.</summary>
public readonly record struct WindowEvent(WindowEventKind Kind)
{
    /// <summary>Where the pointer is, in canvas units from the canvas's middle.</summary>
    public Vector2 Position { get; init; }

    /// <summary>Turns of the wheel.</summary>
    public Vector2 Amount { get; init; }

    /// <summary>0 is the mouse, 1 the first finger, 2 the second and so on.</summary>
    public int Pointer { get; init; }

    public PointerButton Button { get; init; }

    public Key Key { get; init; }

    public KeyModifiers Modifiers { get; init; }

    /// <summary>The key has been held down for a while.</summary>
    public bool IsRepeat { get; init; }

    public string? Text { get; init; }
}

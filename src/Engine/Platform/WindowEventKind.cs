namespace CrumbClub.Engine;

public enum WindowEventKind
{
    PointerMoved,
    PointerDown,
    PointerUp,

    /// <summary>The pointer is gone: the mouse left the window, or the system took a touch away.</summary>
    PointerLeft,

    /// <summary>Steps in Amount; up and right are positive.</summary>
    Wheel,

    KeyDown,
    KeyUp,

    /// <summary>Finished text to be inserted.</summary>
    TextEntered,

    /// <summary>Text still being composed, to be shown at the caret; empty when composing ends.</summary>
    TextComposing,

    /// <summary>The window was minimised.</summary>
    Paused,

    Resumed,

    /// <summary>Nothing of the window can be seen any more. Some systems tell only this of a minimised one.</summary>
    Covered,

    Uncovered,
    FocusGained,
    FocusLost,
    Resized,

    /// <summary>The player closed the window, or the system asks the game to end.</summary>
    QuitAsked
}

namespace CrumbClub.Engine;

/// <summary>What happens to the running game from outside. Losing the focus is no pause.</summary>
public sealed class AppNotices
{
    /// <summary>True when the window was minimised, false when it is back.</summary>
    public event Action<bool>? Paused;

    public event Action<bool>? Focused;

    /// <summary>The game ends now; the last chance to save.</summary>
    public event Action? Quitting;

    /// <summary>Everybody has saved, and what is left to say may wait for the player.</summary>
    public event Action? Leaving;

    /// <summary>Nobody can see the window, but play goes on.</summary>
    public bool IsCovered { get; private set; }

    /// <summary>The player or the system wants the game to end; it does after the current frame.</summary>
    public bool IsQuitAsked { get; private set; }

    public void AskToQuit() => IsQuitAsked = true;

    /// <summary>Passes a notice of the window on; other kinds are ignored.</summary>
    public void Tell(WindowEventKind notice)
    {
        switch (notice)
        {
            case WindowEventKind.Paused or WindowEventKind.Resumed:
                Paused.Tell(notice == WindowEventKind.Paused);
                break;
            case WindowEventKind.Covered or WindowEventKind.Uncovered:
                IsCovered = notice == WindowEventKind.Covered;
                break;
            case WindowEventKind.FocusGained or WindowEventKind.FocusLost:
                Focused.Tell(notice == WindowEventKind.FocusGained);
                break;
            case WindowEventKind.QuitAsked:
                AskToQuit();
                break;
        }
    }

    public void Quit()
    {
        AskToQuit();
        Quitting.Tell();
        Leaving.Tell();
    }
}

namespace CrumbClub.Engine;

/// <summary>What happens to the running game from outside. Losing the focus is no pause.</summary>
public sealed class AppNotices
{
    private readonly Stage m_stage;

    internal AppNotices(Stage stage) => m_stage = stage;

    /// <summary>True when the window was minimised, false when it is back.</summary>
    public event Action<bool>? Paused;

    public event Action<bool>? Focused;

    /// <summary>The game ends now; the last chance to save.</summary>
    public event Action? Quitting;

    /// <summary>The player or the system wants the game to end; it does after the current frame.</summary>
    public bool IsQuitAsked { get; private set; }

    public void AskToQuit() => IsQuitAsked = true;

    /// <summary>Passes a notice of the window on; other kinds are ignored.</summary>
    public void Tell(WindowEventKind notice)
    {
        switch (notice)
        {
            case WindowEventKind.Paused or WindowEventKind.Resumed:
                Raise(Paused, notice == WindowEventKind.Paused);
                break;
            case WindowEventKind.FocusGained or WindowEventKind.FocusLost:
                Raise(Focused, notice == WindowEventKind.FocusGained);
                break;
            case WindowEventKind.QuitAsked:
                AskToQuit();
                break;
        }
    }

    public void Quit()
    {
        AskToQuit();
        Raise(Quitting, static listener => listener());
    }

    private void Raise(Action<bool>? listeners, bool isSo) => Raise(listeners, listener => listener(isSo));

    /// <summary>A fault in one listener must not keep the others from saving.</summary>
    private void Raise<T>(T? listeners, Action<T> tell) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                tell(listener);
            }
            catch (Exception exception) when (m_stage.Report(exception, null))
            {
            }
        }
    }
}

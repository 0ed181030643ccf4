namespace CrumbClub.Core;

/// <summary>Tells anyone when the game is paused, gains or loses focus, and ends. Main thread only.</summary>
public sealed class Application : SingletonBehaviour<Application>
{
    private Action<bool>? m_applicationPaused;
    private Action<bool>? m_applicationFocused;
    private Action? m_applicationQuit;

    /// <summary>True on going to the background, false on coming back.</summary>
    public static event Action<bool> ApplicationPaused
    {
        add => Instance.m_applicationPaused += value;
        remove
        {
            if (Exists)
                Instance.m_applicationPaused -= value;
        }
    }

    /// <summary>True when the game has the focus.</summary>
    public static event Action<bool> ApplicationFocused
    {
        add => Instance.m_applicationFocused += value;
        remove
        {
            if (Exists)
                Instance.m_applicationFocused -= value;
        }
    }

    public static event Action ApplicationQuit
    {
        add => Instance.m_applicationQuit += value;
        remove
        {
            if (Exists)
                Instance.m_applicationQuit -= value;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        Stage.Notices.Paused += RaisePaused;
        Stage.Notices.Focused += RaiseFocused;
        Stage.Notices.Quitting += RaiseQuit;
    }

    protected override void OnDestroy()
    {
        Stage.Notices.Paused -= RaisePaused;
        Stage.Notices.Focused -= RaiseFocused;
        Stage.Notices.Quitting -= RaiseQuit;
        base.OnDestroy();
    }

    private void RaisePaused(bool isPaused) => m_applicationPaused?.Invoke(isPaused);

    private void RaiseFocused(bool hasFocus) => m_applicationFocused?.Invoke(hasFocus);

    private void RaiseQuit() => m_applicationQuit?.Invoke();
}

using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>
/// Static events for pause, focus and quit. An exception in one listener doesn't keep others from being called. Main thread only.
/// </summary>
public sealed class Application : SingletonBehaviour<Application>
{
    /// <summary>True on going to the background, false on coming back.</summary>
    public static event Action<bool> ApplicationPaused
    {
        add => Notices.Paused += value;
        remove
        {
            if (Exists)
                Notices.Paused -= value;
        }
    }

    /// <summary>True when the game has the focus.</summary>
    public static event Action<bool> ApplicationFocused
    {
        add => Notices.Focused += value;
        remove
        {
            if (Exists)
                Notices.Focused -= value;
        }
    }

    public static event Action ApplicationQuit
    {
        add => Notices.Quitting += value;
        remove
        {
            if (Exists)
                Notices.Quitting -= value;
        }
    }

    private static AppNotices Notices => Instance.Stage.Notices;
}

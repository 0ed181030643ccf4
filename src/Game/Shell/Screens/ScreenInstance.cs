namespace CrumbClub.Game.Shell;

/// <summary>The one screen of its kind, from the moment it wakes until its scene goes. Like the game it belongs to its thread.</summary>
public static class ScreenInstance<T> where T : ScreenBase
{
    // Weak, or a screen that has gone would hold its whole scene.
    [ThreadStatic]
    private static WeakReference<T>? s_screen;

    public static T? Current => s_screen is { } known && known.TryGetTarget(out var screen) && !screen.IsDestroyed ? screen : null;

    public static void Set(T screen) => s_screen = new WeakReference<T>(screen);
}

namespace CrumbClub.Engine;

/// <summary>
/// Tells listeners who don't depend on each other. A fault in one of them is reported; the others hear the news all the same, and whoever
/// tells it goes on.
/// </summary>
public static class Telling
{
    public static void Tell(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception exception) when (Report(exception, listener))
            {
            }
        }
    }

    public static void Tell<T>(this Action<T>? listeners, T news)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(news);
            }
            catch (Exception exception) when (Report(exception, listener))
            {
            }
        }
    }

    public static void Tell<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second);
            }
            catch (Exception exception) when (Report(exception, listener))
            {
            }
        }
    }

    public static void Tell<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second, third);
            }
            catch (Exception exception) when (Report(exception, listener))
            {
            }
        }
    }

    private static bool Report(Exception exception, Delegate listener) => Stage.Current.Report(exception, listener.Target as EngineObject);
}

namespace CrumbClub.Engine;

/// <summary>
/// Raises an event whose listeners don't depend on each other: a fault in one is reported, the others are still called, and the raiser
/// goes on. All events of the buses are raised so. A plain <c>Invoke</c> is for callbacks, and for events where a listener's fault may
/// end the raiser's work as well.
/// </summary>
public static class Telling
{
    public static void Tell(this Action? listeners) => Tell(listeners, 0, static (listener, _) => listener());

    public static void Tell<T>(this Action<T>? listeners, T news) => Tell(listeners, news, static (listener, news) => listener(news));

    public static void Tell<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        Tell(listeners, (first, second), static (listener, news) => listener(news.first, news.second));

    public static void Tell<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third) =>
        Tell(listeners, (first, second, third), static (listener, news) => listener(news.first, news.second, news.third));

    public static void Tell<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? listeners, T1 first, T2 second, T3 third, T4 fourth) => Tell(
        listeners, (first, second, third, fourth), static (listener, news) => listener(news.first, news.second, news.third, news.fourth));

    /// <summary>For delegates of any other kind. A static <paramref name="tell"/> calls one listener and allocates nothing.</summary>
    public static void Tell<TListener, TNews>(this TListener? listeners, TNews news, Action<TListener, TNews> tell) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                tell(listener, news);
            }
            catch (Exception exception) when (Report(exception, listener))
            {
            }
        }
    }

    private static bool Report(Exception exception, Delegate listener) => Stage.Current.Report(exception, listener.Target as EngineObject);
}

namespace CrumbClub.Engine;

/// <summary>
/// Tells listeners who don't depend on each other. A fault in one of them is reported; the others hear the news all the same, and whoever
/// tells it goes on.
/// </summary>
public static class Telling
{
    public static void Tell(this Action? listeners) => Each(listeners, 0, static (listener, _) => listener());

    public static void Tell<T>(this Action<T>? listeners, T news) => Each(listeners, news, static (listener, news) => listener(news));

    public static void Tell<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        Each(listeners, (first, second), static (listener, news) => listener(news.first, news.second));

    public static void Tell<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third) =>
        Each(listeners, (first, second, third), static (listener, news) => listener(news.first, news.second, news.third));

    public static void Tell<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? listeners, T1 first, T2 second, T3 third, T4 fourth) => Each(
        listeners, (first, second, third, fourth), static (listener, news) => listener(news.first, news.second, news.third, news.fourth));

    private static void Each<TListener, TNews>(TListener? listeners, TNews news, Action<TListener, TNews> tell) where TListener : Delegate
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

/*
 * Spreads the top-level entries of a JSON answer over handlers by key. JsonResponse.Complete hands
 * the object to OnMessageReceived, which skips null values and keys without a handler. A second
 * registration for a key is ignored silently, even if it expects another type.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Passes the entries of each answer to the handlers registered for their keys. A key has one handler, the first.</summary>
public sealed class MessageDispatcher : Singleton<MessageDispatcher>
{
    private readonly Dictionary<string, Action<object>> m_handlers = [];

    public void AddMessageHandler(string key, Action<Dictionary<string, object?>> handler) => AddIfOfKind(key, handler);

    public void AddMessageHandler(string key, Action<List<object?>> handler) => AddIfOfKind(key, handler);

    public void AddMessageObjectHandler(string key, Action<object> handler) => m_handlers.TryAdd(key, handler);

    public void OnMessageReceived(Dictionary<string, object?>? data)
    {
        if (data is null)
            return;
        // Handlers run during the enumeration, so one that adds a key to this dictionary makes the
        // loop throw.
        foreach (var (key, value) in data)
        {
            if (value is not null && m_handlers.TryGetValue(key, out var handler))
                handler(value);
        }
    }

    /// <summary>
    /// Wraps the handler in a type check: a list arriving under a key registered for an object is
    /// skipped without an error.
    /// </summary>
    private void AddIfOfKind<T>(string key, Action<T> handler) => m_handlers.TryAdd(key, value =>
    {
        if (value is T typed)
            handler(typed);
    });
}

/*
 * Routes messages from static calls to the loggers registered under a category id. Registration
 * maps a name to an id and an id to an array of loggers; the caller keeps the id and passes it
 * with each message. TryLog then asks each logger of that id whether the level is enabled before
 * it writes. The names and the id counter are guarded by m_registration, while the lookup for a
 * message reads the concurrent dictionary without that lock.
 */
using System.Collections.Concurrent;

namespace CrumbClub.Core;

/// <summary>Hands each message to the loggers of its category. Any thread may log.</summary>
public sealed class Log
{
    private static readonly Log s_instance = new();
    private static readonly ILogger[] s_defaultLoggers = [new EmptyLogger()];

    private readonly Lock m_registration = new();
    private readonly Dictionary<string, int> m_registeredCategoryIDs = [];
    private readonly ConcurrentDictionary<int, ILogger[]> m_loggers = new();
    private int m_currentId;

    private Log()
    {
    }

    /// <summary>
    /// An id without loggers gets the EmptyLogger array, so its messages are dropped and no caller
    /// has to test for null.
    /// </summary>
    private ILogger[] this[int category] => m_loggers.GetValueOrDefault(category, s_defaultLoggers);

    public static void Verbose(int category, string message) => TryLog(LogLevel.Verbose, category, message);

    /// <summary>
    /// A call without arguments binds to the overload above, and braces stay as they are. Here the
    /// loggers fill them in, and only if the level is enabled.
    /// </summary>
    public static void Verbose(int category, string message, params ReadOnlySpan<object?> args) =>
        TryLog(LogLevel.Verbose, category, message, args);

    public static void Info(int category, string message) => TryLog(LogLevel.Info, category, message);

    public static void Info(int category, string message, params ReadOnlySpan<object?> args) =>
        TryLog(LogLevel.Info, category, message, args);

    public static void Warning(int category, string message) => TryLog(LogLevel.Warning, category, message);

    public static void Warning(int category, string message, params ReadOnlySpan<object?> args) =>
        TryLog(LogLevel.Warning, category, message, args);

    public static void Error(int category, string message) => TryLog(LogLevel.Error, category, message);

    public static void Error(int category, string message, params ReadOnlySpan<object?> args) =>
        TryLog(LogLevel.Error, category, message, args);

    public static void Exception(int category, string message) => TryLog(LogLevel.Exception, category, message);

    public static void Exception(int category, string message, params ReadOnlySpan<object?> args) =>
        TryLog(LogLevel.Exception, category, message, args);

    /// <summary>Whether a message would be written at all; ask before building an expensive one.</summary>
    public static bool CanLog(LogLevel level, int category)
    {
        foreach (var logger in s_instance[category])
            if (logger.CanLog(level))
                return true;
        return false;
    }

    /// <summary>Registers a category by name, or applies its authored configuration; returns its id.</summary>
    public static int CreateOrGetCategoryWithLogger<T>(ILogConfig config)
        where T : ILogger, new()
    {
        // Held over the whole lookup and creation, so two threads cannot both add a first logger
        // for one name. CreateCategoryId and GetCategoryId enter it again, which Lock allows on
        // the same thread.
        lock (s_instance.m_registration)
        {
            var id = CreateCategoryId(config.CategoryName);
            if (id == -1)
            {
                id = GetCategoryId(config.CategoryName);
                // A placeholder leaves an existing logger of type T alone, while an authored
                // configuration takes over the placeholders, so the authored settings win in
                // either order. If neither applies, as with a second authored configuration,
                // another logger is added.
                if (config.PlaceHolder ? LoggerOfTypeExistsAtCategory(id, typeof(T)) : ReplacePlaceHolders<T>(id, config))
                    return id;
            }
            AddLogger(new T(), config, id);
            return id;
        }
    }

    public static void AddLogger<T>(T logger, ILogConfig config, int id)
        where T : ILogger
    {
        // Configured before it is published, so no other thread finds it without its settings.
        // Each addition builds a new array, so a loop in TryLog keeps running over the one it
        // began with.
        logger.Initialize(config);
        s_instance.m_loggers.AddOrUpdate(id, [logger], (_, loggers) => [.. loggers, logger]);
    }

    /// <summary>
    /// Compares exact types: a logger derived from loggerType does not count.
    /// </summary>
    public static bool LoggerOfTypeExistsAtCategory(int category, Type loggerType) =>
        Array.Exists(s_instance[category], logger => logger.GetType() == loggerType);

    /// <summary>A new id for the name, or -1 when the name has one.</summary>
    public static int CreateCategoryId(string categoryName)
    {
        lock (s_instance.m_registration)
        {
            // The counter moves only once the name is added, so ids run 1, 2, 3 without gaps and 0
            // is never handed out.
            if (!s_instance.m_registeredCategoryIDs.TryAdd(categoryName, s_instance.m_currentId + 1))
                return -1;
            return ++s_instance.m_currentId;
        }
    }

    /// <summary>The id of a registered name, or -1.</summary>
    public static int GetCategoryId(string categoryName)
    {
        lock (s_instance.m_registration)
            return s_instance.m_registeredCategoryIDs.GetValueOrDefault(categoryName, -1);
    }

    private static bool ReplacePlaceHolders<T>(int category, ILogConfig config)
    {
        var replaced = false;
        foreach (var logger in s_instance[category])
        {
            if (!logger.IsPlaceHolder() || logger.GetType() != typeof(T))
                continue;
            logger.Initialize(config);
            replaced = true;
        }
        return replaced;
    }

    private static void TryLog(LogLevel level, int category, string message)
    {
        foreach (var logger in s_instance[category])
            if (logger.CanLog(level))
                logger.Log(level, message);
    }

    private static void TryLog(LogLevel level, int category, string message, ReadOnlySpan<object?> args)
    {
        foreach (var logger in s_instance[category])
            if (logger.CanLog(level))
                logger.Log(level, message, args);
    }
}

/*
 * Keeps the typed configuration for derived loggers and filters messages by its level bits.
 */
namespace CrumbClub.Core;

/// <summary>A logger whose configuration is a <typeparamref name="T"/>.</summary>
public abstract class TLogger<T> : ILogger
    where T : class, ILogConfig
{
    private T? m_config;

    protected T? Config => m_config;

    /// <summary>
    /// Throws InvalidCastException for a configuration of another type. Null is accepted and makes
    /// CanLog return false.
    /// </summary>
    public virtual void Initialize(ILogConfig? properties) => m_config = (T?)properties;

    public virtual bool CanLog(LogLevel level) => m_config is not null && (level & m_config.EnabledLogLevels) != 0;

    public abstract bool IsPlaceHolder();

    public abstract void Log(LogLevel level, string message);

    public abstract void Log(LogLevel level, string message, ReadOnlySpan<object?> args);
}

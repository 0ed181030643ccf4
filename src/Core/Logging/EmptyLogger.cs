namespace CrumbClub.Core;

/// <summary>Stands in for the loggers of a category that nobody registered.</summary>
public sealed class EmptyLogger : ILogger
{
    public void Initialize(ILogConfig? properties)
    {
    }

    public bool CanLog(LogLevel level) => false;

    public bool IsPlaceHolder() => false;

    public void Log(LogLevel level, string message)
    {
    }

    public void Log(LogLevel level, string message, ReadOnlySpan<object?> args)
    {
    }
}

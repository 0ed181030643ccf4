namespace CrumbClub.Core;

/// <summary>One output of one category.</summary>
public interface ILogger
{
    void Initialize(ILogConfig? properties);

    bool CanLog(LogLevel level);

    bool IsPlaceHolder();

    /// <summary>Writes the message as it stands, braces included.</summary>
    void Log(LogLevel level, string message);

    /// <summary>Writes the message with its numbered placeholders filled.</summary>
    void Log(LogLevel level, string message, ReadOnlySpan<object?> args);
}

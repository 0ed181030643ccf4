namespace CrumbClub.Core;

/// <summary>How one kind of logger treats one category.</summary>
public interface ILogConfig
{
    string CategoryName { get; }

    LogLevel EnabledLogLevels { get; }

    /// <summary>Whether these are only defaults, which an authored configuration of the category replaces.</summary>
    bool PlaceHolder { get; }

    ILogConfig Clone();
}

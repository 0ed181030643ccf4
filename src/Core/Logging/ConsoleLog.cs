using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Registers log categories that write to the engine's log.</summary>
public static class ConsoleLog
{
    /// <summary>Registers the category, or finds it, and returns the id to log under.</summary>
    public static int CreateCategory(string name) => CreateCategory(name, Colour.White, LogLevel.NoVerbose);

    /// <inheritdoc cref="CreateCategory(string)"/>
    public static int CreateCategory(string name, Colour colour) => CreateCategory(name, colour, LogLevel.NoVerbose);

    /// <inheritdoc cref="CreateCategory(string)"/>
    public static int CreateCategory(string name, LogLevel logLevel) => CreateCategory(name, Colour.White, logLevel);

    /// <inheritdoc cref="CreateCategory(string)"/>
    public static int CreateCategory(string name, Colour colour, LogLevel logLevel) =>
        Register(new ConsoleLogConfig(name, includeTimestamp: true, logLevel, colour, placeHolder: true));

    /// <inheritdoc cref="CreateCategory(string)"/>
    public static int CreateCategory(string name, ColourEnum colour, LogLevel logLevel) =>
        Register(new ConsoleLogConfig(name, includeTimestamp: true, logLevel, colour, placeHolder: true));

    private static int Register(ConsoleLogConfig config) => Log.CreateOrGetCategoryWithLogger<ConsoleLogger>(config);
}

/*
 * Holds the settings of one category for ConsoleLogger. The constructors with arguments all end in
 * the one that takes a Colour and sets the five properties; the empty one keeps the property
 * defaults, for use with an object initialiser. The properties cannot be set after construction,
 * so one instance can be shared.
 */
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>What the console shows of one category, and how.</summary>
public sealed class ConsoleLogConfig : ILogConfig
{
    public static readonly Colour Black = Colour.Black;
    public static readonly Colour Blue = new(0f, 0f, 1f);
    public static readonly Colour Cyan = new(0f, 1f, 1f);
    public static readonly Colour Green = new(0f, 1f, 0f);
    public static readonly Colour Grey = new(0.5f, 0.5f, 0.5f);
    public static readonly Colour Magenta = new(1f, 0f, 1f);
    public static readonly Colour Red = new(1f, 0f, 0f);
    public static readonly Colour White = Colour.White;
    public static readonly Colour Yellow = new(1f, 0.92156863f, 0.015686275f);

    /// <summary>
    /// Indexed by ColourEnum, so both must list the colours in the same order: Green is 3 and finds
    /// the fourth entry. Static fields initialise from top to bottom, so the array must stay below
    /// the colours it reads.
    /// </summary>
    private static readonly Colour[] s_colourMap = [Black, Blue, Cyan, Green, Grey, Magenta, Red, White, Yellow];

    public ConsoleLogConfig()
    {
    }

    public ConsoleLogConfig(string categoryName, bool includeTimestamp, LogLevel logLevel, bool placeHolder)
        : this(categoryName, includeTimestamp, logLevel, White, placeHolder)
    {
    }

    public ConsoleLogConfig(
        string categoryName, bool includeTimestamp, LogLevel logLevel, ColourEnum color, bool placeHolder)
        : this(categoryName, includeTimestamp, logLevel, s_colourMap[(int)color], placeHolder)
    {
    }

    public ConsoleLogConfig(string categoryName, bool includeTimestamp, LogLevel logLevel, Colour color, bool placeHolder)
    {
        CategoryName = categoryName;
        IncludeTimestamp = includeTimestamp;
        EnabledLogLevels = logLevel;
        RenderColor = color;
        PlaceHolder = placeHolder;
    }

    public ConsoleLogConfig(ConsoleLogConfig other)
        : this(other, other.PlaceHolder)
    {
    }

    public ConsoleLogConfig(ConsoleLogConfig other, bool placeHolder)
        : this(other.CategoryName, other.IncludeTimestamp, other.EnabledLogLevels, other.RenderColor, placeHolder)
    {
    }

    public string CategoryName { get; init; } = "";

    public bool IncludeTimestamp { get; init; } = true;

    public LogLevel EnabledLogLevels { get; init; } = LogLevel.NoVerbose;

    public Colour RenderColor { get; init; } = White;

    /// <summary>
    /// False by default, so a configuration made with an object initialiser counts as authored in
    /// Log unless it says otherwise.
    /// </summary>
    public bool PlaceHolder { get; init; }

    public ILogConfig Clone() => new ConsoleLogConfig(this);
}

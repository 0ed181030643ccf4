/*
 * Builds a line from a prefix and the message and sends it to the engine's log by level.
 * Initialize comes first: it stores the configuration and prepares the colour tag. Both Log
 * overloads then run AppendPrefix, add the text and finish with Output. AppendPrefix opens the
 * colour tag and Output closes it, so both must depend on the same flag.
 */
using System.Globalization;
using System.Text;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Writes each message of its category as one line of the engine's log.</summary>
public sealed class ConsoleLogger : TLogger<ConsoleLogConfig>
{
    private const string PREFIX_FORMAT = "[{0}]";
    private const string TIMESTAMP_FORMAT = "<{0:HH:mm:ss.fff}>";
    private const string COLOUR_FORMAT = "<color=#{0:X2}{1:X2}{2:X2}{3:X2}>";

    private string m_colorString = "";
    private bool m_shouldColourize;

    public override void Initialize(ILogConfig? properties)
    {
        // The base call stores Config, so it must come before the colour is read. Log may
        // initialise a logger again to replace a placeholder, so everything derived from Config
        // has to be recomputed here.
        base.Initialize(properties);
        var colour = Config?.RenderColor ?? Colour.White;
        // Channels from 0 to 1 become two hex digits each, cut and not rounded: 0.5 gives 127, or
        // 7F.
        m_colorString = StringUtils.Format(
            COLOUR_FORMAT, (byte)(colour.R * 255), (byte)(colour.G * 255), (byte)(colour.B * 255), (byte)(colour.A * 255));
        m_shouldColourize = EngineLog.ShowsColourTags;
    }

    public override bool IsPlaceHolder() => Config is { PlaceHolder: true };

    public override void Log(LogLevel level, string message)
    {
        using var scope = new SharedStringBuilderScope();
        AppendPrefix(scope.Builder);
        scope.Builder.Append(message);
        Output(level, scope.Builder);
    }

    public override void Log(LogLevel level, string message, ReadOnlySpan<object?> args)
    {
        using var scope = new SharedStringBuilderScope();
        AppendPrefix(scope.Builder);
        // AppendFormat may add part of the message before it throws; cutting back to this length
        // removes that part and keeps the prefix.
        var start = scope.Builder.Length;
        try
        {
            scope.Builder.AppendFormat(CultureInfo.InvariantCulture, message, args);
        }
        catch (FormatException)
        {
            // A malformed format string must not crash the caller: the message is logged unformatted.
            scope.Builder.Length = start;
            scope.Builder.Append(message);
        }
        Output(level, scope.Builder);
    }

    private void AppendPrefix(StringBuilder line)
    {
        if (m_shouldColourize)
            line.Append(m_colorString);
        // The finished prefix looks like [Core]<14:03:07.250> and a space. The name is an argument
        // and not part of the format, so braces in it are printed as they stand.
        line.AppendFormat(CultureInfo.InvariantCulture, PREFIX_FORMAT, Config?.CategoryName);
        if (Config is { IncludeTimestamp: true })
            line.AppendFormat(CultureInfo.InvariantCulture, TIMESTAMP_FORMAT, TimeProvider.System.GetLocalNow());
        line.Append(' ');
    }

    private void Output(LogLevel level, StringBuilder line)
    {
        if (m_shouldColourize)
            line.Append("</color>");
        switch (level)
        {
            case LogLevel.Verbose or LogLevel.Info:
                EngineLog.Info(line.ToString());
                break;
            case LogLevel.Warning:
                EngineLog.Warning(line.ToString());
                break;
            case LogLevel.Error or LogLevel.Exception:
                EngineLog.Error(line.ToString());
                break;
        }
    }
}

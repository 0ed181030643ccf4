namespace CrumbClub.Engine;

/// <summary>Where finished log lines leave the program. Any thread may write.</summary>
public static class EngineLog
{
    /// <summary>Takes each line; the terminal unless the program sends them elsewhere.</summary>
    public static Action<LogChannel, string> Output { get; set; } = WriteToTerminal;

    /// <summary>Whether whoever shows the lines understands colour tags, as an editor's console does.</summary>
    public static bool ShowsColourTags { get; set; }

    public static void Info(string line) => Output(LogChannel.Information, line);

    public static void Warning(string line) => Output(LogChannel.Warning, line);

    public static void Error(string line) => Output(LogChannel.Error, line);

    private static void WriteToTerminal(LogChannel channel, string line)
    {
        var stream = channel == LogChannel.Information ? Console.Out : Console.Error;
        stream.WriteLine(line);
    }
}

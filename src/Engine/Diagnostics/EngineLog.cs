namespace CrumbClub.Engine;

/// <summary>Where finished log lines leave the program. Any thread may write.</summary>
public static class EngineLog
{
    /// <summary>Takes each line; the terminal unless the program sends them elsewhere.</summary>
    public static Action<LogChannel, string> Output { get; set; } = WriteToTerminal;

    /// <summary>Raised for each line wherever they go, on the thread that wrote it.</summary>
    public static event Action<LogChannel, string>? Written;

    /// <summary>Whether whoever shows the lines understands colour tags, as an editor's console does.</summary>
    public static bool ShowsColourTags { get; set; }

    public static void Info(string line) => Write(LogChannel.Information, line);

    public static void Warning(string line) => Write(LogChannel.Warning, line);

    public static void Error(string line) => Write(LogChannel.Error, line);

    private static void Write(LogChannel channel, string line)
    {
        Output(channel, line);
        Written?.Invoke(channel, line);
    }

    private static void WriteToTerminal(LogChannel channel, string line)
    {
        var stream = channel == LogChannel.Information ? Console.Out : Console.Error;
        stream.WriteLine(line);
    }
}

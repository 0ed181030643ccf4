/*
 * Collects log lines from waking until destruction and shows them on a label. Add runs on the
 * thread that logs and queues the finished entry; the late update joins the queue into one text,
 * but only after something new has come. The queue object is also the lock, which guards the flag
 * as well.
 */
using System.Diagnostics;
using System.Text;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Shows the last lines of the log on a label, each with the calls that it came from.</summary>
public sealed class ConsoleViewer : Component
{
    private const int c_callers = 3;

    // Lines come from any thread.
    private Queue<string> m_logs = new();
    private bool m_hasNews;

    public SceneObject? Panel { get; set; }

    public SmartText? Text { get; set; }

    public int MaxLogs { get; set; } = 30;

    public void ToggleConsole() => Panel?.SetActive(!Panel.ActiveSelf);

    protected override void OnWake()
    {
        EngineLog.Written += Add;
        Log.Info(LogID.UI, "Console Viewer Initialized");
    }

    protected override void OnLateUpdate()
    {
        using var scope = new SharedStringBuilderScope();
        lock (m_logs)
        {
            if (!m_hasNews)
                return;
            m_hasNews = false;
            foreach (var entry in m_logs)
                scope.Builder.Append(entry).Append('\n');
        }
        Text?.Text = scope.Builder.ToString();
    }

    protected override void OnDestroy() => EngineLog.Written -= Add;

    /// <summary>
    /// A copy needs its own queue, or both viewers would add their entries to the same one.
    /// </summary>
    protected override void OnCloned() => m_logs = new Queue<string>();

    private static string Callers()
    {
        var callers = new StringBuilder();
        var left = c_callers;
        foreach (var frame in new StackTrace().GetFrames())
        {
            if (left == 0)
                break;
            var method = frame.GetMethod();
            // Skipped frames don't use up the count, so the three nearest callers outside the
            // logging classes are listed, or fewer if the stack ends first.
            if (method?.DeclaringType is not { } type || IsLogging(type))
                continue;
            callers.Append(type.Name).Append('.').Append(method.Name).Append('\n');
            left--;
        }
        return callers.ToString();
    }

    private static bool IsLogging(Type type) =>
        type == typeof(ConsoleViewer) || type == typeof(EngineLog) || type == typeof(Log) || type == typeof(ConsoleLogger);

    private void Add(LogChannel channel, string line)
    {
        var type = channel == LogChannel.Information ? "Log" : channel.ToString();
        // The callers have to be read here, while the logging call is still on this thread's
        // stack.
        var entry = StringUtils.Format(
            "<color=#05F>[{0}]</color> {1}\n{2}", type, GameMarkup.Escape(line), GameMarkup.Escape(Callers()));
        lock (m_logs)
        {
            m_logs.Enqueue(entry);
            // Drops the oldest first: with 30 kept, the 31st line pushes out the first.
            while (m_logs.Count > MaxLogs)
                m_logs.Dequeue();
            m_hasNews = true;
        }
    }
}

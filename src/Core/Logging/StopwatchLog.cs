using System.Diagnostics;

namespace CrumbClub.Core;

/// <summary>Logs how long a block took: declare it with <c>using</c> at the top.</summary>
public sealed class StopwatchLog : IDisposable
{
    private readonly string m_name;
    private readonly int m_logID;
    private readonly Stopwatch m_stopwatch = Stopwatch.StartNew();

    public StopwatchLog(string name)
        : this(name, LogID.CORE)
    {
    }

    public StopwatchLog(string name, int logID)
    {
        m_name = name;
        m_logID = logID;
    }

    public void Dispose()
    {
        m_stopwatch.Stop();
        Log.Verbose(m_logID, "{0} took {1}s", m_name, m_stopwatch.Elapsed.TotalSeconds);
    }
}

using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.CatStudio;

/// <summary>Prints what the tools add to the tables, ready to be pasted into their files: the tables in memory go with the window.</summary>
internal sealed class NewRows : Component
{
    private readonly List<(string File, string Key, IList Rows)> m_tables = [];
    private readonly List<int> m_known = [];
    private readonly HashSet<object> m_repeated = [];

    public Action<string> Print { get; set; } = Console.WriteLine;

    /// <summary>Raised with a short note on what was printed.</summary>
    public event Action<string>? Printed;

    /// <summary>Prints what comes to be behind the last row of now.</summary>
    public void Watch(string file, string key, IList rows)
    {
        m_tables.Add((file, key, rows));
        m_known.Add(rows.Count);
    }

    /// <summary>Prints rows that stand in their tables already.</summary>
    public void Repeat(IEnumerable<object> rows) => m_repeated.UnionWith(rows);

    protected override void OnLateUpdate()
    {
        for (var i = 0; i < m_tables.Count; i++)
        {
            var (file, key, rows) = m_tables[i];
            if (rows.Count > m_known[i])
            {
                Print($"\nPut a comma behind the last line of \"{key}\" in content/data/{file}.json, and below it:");
                Print(string.Join(",\n", rows.Cast<object>().Skip(m_known[i]).Select(TableLine.Of)));
                Printed?.Invoke($"The terminal has a new line for {file}.json.");
            }
            m_known[i] = rows.Count;
            if (m_repeated.Count > 0 && rows.Cast<object>().Where(m_repeated.Contains).ToList() is { Count: > 0 } old)
            {
                Print($"\n\"{key}\" in content/data/{file}.json has these lines already:");
                Print(string.Join(",\n", old.Select(TableLine.Of)));
            }
        }
        m_repeated.Clear();
    }
}

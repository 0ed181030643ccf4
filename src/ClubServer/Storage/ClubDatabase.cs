using SQLitePCL;

namespace CrumbClub.ClubServer;

/// <summary>
/// One SQLite file. Statements are interpolated strings whose values are bound as parameters, which rules out SQL
/// injection. For one thread at a time.
/// </summary>
internal sealed class ClubDatabase : IDisposable
{
    private const int c_patience = 5000;

    private readonly sqlite3 m_connection;
    private readonly Dictionary<string, Statement> m_statements = [];

    static ClubDatabase() => Batteries_V2.Init();

    /// <summary>Opens the file, or a database in memory without one. One that has lost its tables may count as damaged.</summary>
    public ClubDatabase(string? path, bool hasTables = false)
    {
        var result = raw.sqlite3_open(path ?? ":memory:", out m_connection);
        try
        {
            if (result != raw.SQLITE_OK)
                throw new SqlException(result, $"{path} can't be opened.");
            raw.sqlite3_busy_timeout(m_connection, c_patience);
            // Together these two keep every finished transaction, even when the power goes.
            Run($"PRAGMA journal_mode = WAL");
            Run($"PRAGMA synchronous = FULL");
            Run($"PRAGMA cache_size = -1024");
            if (Rows($"PRAGMA quick_check(1)", row => row.Text(0))[0] is var state and not "ok")
                throw new SqlException(raw.SQLITE_CORRUPT, state);
            if (hasTables && Schema.IsMissing(this))
                throw new SqlException(raw.SQLITE_CORRUPT, "Its tables are missing.");
            Schema.Update(this);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Counts every row that was ever changed through this connection.</summary>
    public int Changes => raw.sqlite3_total_changes(m_connection);

    public bool IsInTransaction => raw.sqlite3_get_autocommit(m_connection) == 0;

    /// <summary>Runs all of the work or, when it throws, nothing of it. Returns once it can't be lost any more.</summary>
    public void Transact(Action work)
    {
        Run($"BEGIN IMMEDIATE");
        try
        {
            work();
            Run($"COMMIT");
        }
        catch
        {
            // Some faults end the transaction by themselves.
            if (IsInTransaction)
                Run($"ROLLBACK");
            throw;
        }
    }

    /// <summary>A part of a transaction that can fail without the rest.</summary>
    public T Attempt<T>(Func<T> work)
    {
        Run($"SAVEPOINT attempt");
        try
        {
            return work();
        }
        catch when (IsInTransaction)
        {
            Run($"ROLLBACK TO attempt");
            throw;
        }
        finally
        {
            if (IsInTransaction)
                Run($"RELEASE attempt");
        }
    }

    public void Run(FormattableString sql) => Prepare(sql).Run(sql);

    /// <summary>Returns how many rows were changed.</summary>
    public int Change(FormattableString sql)
    {
        Run(sql);
        return raw.sqlite3_changes(m_connection);
    }

    /// <summary>The number in the first row, or 0 when there is none.</summary>
    public long Number(FormattableString sql) => Rows(sql, row => row.Number(0)).FirstOrDefault();

    public List<T> Rows<T>(FormattableString sql, Func<Row, T> read)
    {
        var rows = new List<T>();
        Prepare(sql).Run(sql, row => rows.Add(read(row)));
        return rows;
    }

    public void Dispose()
    {
        foreach (var statement in m_statements.Values)
            statement.Dispose();
        m_statements.Clear();
        m_connection.Dispose();
    }

    private Statement Prepare(FormattableString sql)
    {
        if (!m_statements.TryGetValue(sql.Format, out var statement))
            m_statements.Add(sql.Format, statement = new Statement(m_connection, sql.Format, sql.ArgumentCount));
        return statement;
    }
}

using Microsoft.Data.Sqlite;

namespace CrumbClub.ClubServer;

/// <summary>
/// One SQLite file. Statements are written as interpolated texts, of which every hole becomes a parameter: no value
/// ever reaches the statement itself. For one thread at a time.
/// </summary>
internal sealed class ClubDatabase : IDisposable
{
    private readonly SqliteConnection m_connection;
    private readonly Dictionary<string, SqliteCommand> m_commands = [];

    /// <summary>Opens the file, or a database in memory without one.</summary>
    public ClubDatabase(string? path)
    {
        m_connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path ?? ":memory:",
            Pooling = false,
        }.ToString());
        try
        {
            m_connection.Open();
            // Together these two keep every finished transaction, even when the power goes.
            Value<string>($"PRAGMA journal_mode = WAL");
            Run($"PRAGMA synchronous = FULL");
            Run($"PRAGMA cache_size = -1024");
            if (Value<string>($"PRAGMA quick_check(1)") is { } state and not "ok")
                throw new SqliteException(state, SQLitePCL.raw.SQLITE_CORRUPT);
            Schema.Update(this);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(m_connection.Handle) == 0;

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

    /// <summary>Returns how many rows were changed.</summary>
    public int Run(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    /// <summary>The first column of the first row, or the type's default when there is none.</summary>
    public T? Value<T>(FormattableString sql) => Rows(sql, row => row.IsDBNull(0) ? default : row.GetFieldValue<T>(0)).FirstOrDefault();

    public List<T> Rows<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Prepare(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        foreach (var command in m_commands.Values)
            command.Dispose();
        m_commands.Clear();
        m_connection.Dispose();
    }

    private SqliteCommand Prepare(FormattableString sql)
    {
        if (!m_commands.TryGetValue(sql.Format, out var command))
        {
            command = m_connection.CreateCommand();
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => $"$p{i}").ToArray<object>();
            command.CommandText = string.Format(null, sql.Format, names);
            foreach (string name in names)
                command.Parameters.Add(new SqliteParameter { ParameterName = name });
            m_commands.Add(sql.Format, command);
        }
        for (var i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }
}

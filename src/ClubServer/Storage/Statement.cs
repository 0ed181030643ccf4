using System.Globalization;
using System.Text;
using SQLitePCL;

namespace CrumbClub.ClubServer;

/// <summary>A prepared statement, run again and again with other values.</summary>
internal sealed class Statement : IDisposable
{
    private readonly sqlite3 m_connection;
    private readonly sqlite3_stmt m_statement;

    /// <summary>The placeholders {0}, {1} ... of the format become SQL parameters.</summary>
    public Statement(sqlite3 connection, string format, int parameters)
    {
        m_connection = connection;
        var names = Enumerable.Range(1, parameters).Select(number => $"?{number}").ToArray<object>();
        Check(raw.sqlite3_prepare_v2(
            connection, string.Format(CultureInfo.InvariantCulture, format, names), out m_statement));
    }

    public void Run(FormattableString values, Action<Row>? read = null)
    {
        try
        {
            for (var i = 0; i < values.ArgumentCount; i++)
                Check(Bind(i + 1, values.GetArgument(i)));
            int state;
            while ((state = raw.sqlite3_step(m_statement)) == raw.SQLITE_ROW)
                read?.Invoke(new Row(m_statement));
            if (state != raw.SQLITE_DONE)
                Check(state);
        }
        finally
        {
            raw.sqlite3_reset(m_statement);
        }
    }

    public void Dispose() => m_statement.Dispose();

    private int Bind(int parameter, object? value) => value switch
    {
        null => raw.sqlite3_bind_null(m_statement, parameter),
        string text => raw.sqlite3_bind_text(m_statement, parameter, Encoding.UTF8.GetBytes(text)),
        byte[] bytes => raw.sqlite3_bind_blob(m_statement, parameter, bytes),
        long or int or bool => raw.sqlite3_bind_int64(
            m_statement, parameter, Convert.ToInt64(value, CultureInfo.InvariantCulture)),
        _ => throw new NotSupportedException($"No column holds a {value.GetType().Name}."),
    };

    private void Check(int result)
    {
        if (result != raw.SQLITE_OK)
            throw new SqlException(result, raw.sqlite3_errmsg(m_connection).utf8_to_string());
    }
}

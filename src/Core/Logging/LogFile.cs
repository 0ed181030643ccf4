using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>
/// Keeps log lines in a file, so that faults on a player's machine can be looked into later. At the size limit, and at
/// each start unless told otherwise, the file is renamed to ".old.log" and a new one begins.
/// </summary>
public sealed class LogFile : IDisposable
{
    private const long c_defaultLimit = 1_000_000;

    /// <summary>Stands before errors, so that they are found among thousands of lines.</summary>
    private const string c_errorMark = "ERROR ";

    private readonly Lock m_lock = new();
    private readonly string m_path;
    private readonly long m_limit;
    private readonly bool m_goesOn;
    private StreamWriter? m_writer;

    /// <param name="goesOn">Whether to append to an existing file instead of starting a new one.</param>
    public LogFile(string folder, string name = "game.log", long limit = c_defaultLimit, bool goesOn = false)
    {
        (m_path, m_limit, m_goesOn) = (Path.Combine(folder, name), limit, goesOn);
        Begin();
    }

    /// <summary>Adds a line. Any thread may call it; an I/O error closes the log instead of throwing.</summary>
    public void Write(LogChannel channel, string line)
    {
        lock (m_lock)
        {
            try
            {
                m_writer?.WriteLine(channel == LogChannel.Error ? c_errorMark + line : line);
                if (m_writer?.BaseStream.Length > m_limit)
                    Begin();
            }
            catch (IOException)
            {
                Close();
            }
        }
    }

    public void Dispose()
    {
        lock (m_lock)
            Close();
    }

    private void Begin()
    {
        Close();
        try
        {
            var former = new FileInfo(m_path);
            if (former.Exists && !(m_goesOn && former.Length <= m_limit))
                former.MoveTo(Path.ChangeExtension(m_path, ".old" + former.Extension), overwrite: true);
            var file = SystemFiles.OpenPrivate(m_path, FileMode.OpenOrCreate, share: FileShare.Read);
            m_writer = new StreamWriter(file) { AutoFlush = true };
            if (file.Length == 0)
                return;
            // The last run may have ended in the middle of a line.
            file.Position = file.Length - 1;
            if (file.ReadByte() != '\n')
                m_writer.WriteLine();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The game plays on without a log.
        }
    }

    private void Close()
    {
        try
        {
            m_writer?.Dispose();
        }
        catch (IOException)
        {
            // The disk may be full: lines not written yet are lost.
        }
        m_writer = null;
    }
}

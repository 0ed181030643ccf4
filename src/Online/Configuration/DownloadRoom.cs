namespace CrumbClub.Online;

/// <summary>The memory that several downloads may take together. Any thread may call it.</summary>
public sealed class DownloadRoom(long bytes)
{
    private readonly Lock m_lock = new();
    private long m_left = bytes;

    /// <summary>False when there isn't so much left.</summary>
    public bool TryTake(long bytes)
    {
        lock (m_lock)
        {
            if (bytes > m_left)
                return false;
            m_left -= bytes;
            return true;
        }
    }

    public void GiveBack(long bytes)
    {
        lock (m_lock)
            m_left += bytes;
    }
}

namespace CrumbClub.Services;

/// <summary>Gives its first option first, and afterwards any but the last one given.</summary>
internal sealed class Choice<T>(params T[] options)
{
    private int m_last = -1;

    public bool IsEmpty => options.Length == 0;

    public T Next(Random random)
    {
        if (options.Length == 1)
            return options[0];
        m_last = m_last < 0 ? 0 : (m_last + 1 + random.Next(options.Length - 1)) % options.Length;
        return options[m_last];
    }
}

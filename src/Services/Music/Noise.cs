namespace CrumbClub.Services;

/// <summary>Random samples from -1 to 1, the same every time.</summary>
internal struct Noise()
{
    private uint m_state = 1;

    public void Fill(Span<float> samples)
    {
        var state = m_state;
        foreach (ref var sample in samples)
        {
            state = state * 1664525 + 1013904223;
            sample = (int)state / 2147483648f;
        }
        m_state = state;
    }
}

namespace CrumbClub.Engine;

/// <summary>How far each part is moved, turned and stretched from where it rests, and how the switches stand.</summary>
[CopiedWithOwner]
public sealed class Pose
{
    internal const int Channels = 5;

    private static readonly float[] s_rest = [0, 0, 0, 1, 1];

    private readonly float[] m_values;
    private readonly string[] m_switches;

    public Pose(PoseLayout layout)
    {
        Layout = layout;
        m_values = new float[layout.Parts.Length * Channels];
        m_switches = new string[layout.Switches.Length];
        Rest();
    }

    public PoseLayout Layout { get; }

    public float this[int part, PoseChannel channel]
    {
        get => m_values[part * Channels + (int)channel];
        set => m_values[part * Channels + (int)channel] = value;
    }

    internal Span<float> Values => m_values;

    /// <summary>How a switch stands; empty when no clip sets it.</summary>
    public string Switch(int index) => m_switches[index];

    public void SetSwitch(int index, string value) => m_switches[index] = value;

    /// <summary>Everything back to where it rests.</summary>
    public void Rest()
    {
        for (var i = 0; i < m_values.Length; i++)
            m_values[i] = RestOf(i);
        Array.Fill(m_switches, "");
    }

    internal static float RestOf(int value) => s_rest[value % Channels];

    internal void Relax(float share)
    {
        if (share >= 0.5f)
            Array.Fill(m_switches, "");
        for (var i = 0; i < m_values.Length; i++)
            m_values[i] += (RestOf(i) - m_values[i]) * share;
    }
}

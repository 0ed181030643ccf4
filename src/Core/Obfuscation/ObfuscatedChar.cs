namespace CrumbClub.Core;

/// <summary>A character kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedChar : IObfuscatedValue<char>
{
    private readonly ushort m_value;
    private readonly ushort m_mask;

    public ObfuscatedChar(char v)
    {
        m_mask = (ushort)ObsfucatedHelper.NextMask();
        m_value = (ushort)(v ^ m_mask);
    }

    public char TypedValue => (char)(m_value ^ m_mask);

    public Type ContainedType => typeof(char);

    public static implicit operator ObfuscatedChar(char v) => new(v);

    public static implicit operator char(ObfuscatedChar v) => v.TypedValue;

    public bool Equals(char other) => TypedValue.Equals(other);
}

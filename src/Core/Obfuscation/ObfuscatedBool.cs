namespace CrumbClub.Core;

/// <summary>A flag kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedBool : IObfuscatedValue<bool>
{
    private readonly byte m_value;
    private readonly byte m_mask;

    public ObfuscatedBool(bool v)
    {
        m_mask = (byte)ObsfucatedHelper.NextMask();
        m_value = (byte)((v ? 1 : 0) ^ m_mask);
    }

    public bool TypedValue => (m_value ^ m_mask) == 1;

    public Type ContainedType => typeof(bool);

    public static implicit operator ObfuscatedBool(bool v) => new(v);

    public static implicit operator bool(ObfuscatedBool v) => v.TypedValue;

    public bool Equals(bool other) => TypedValue.Equals(other);
}

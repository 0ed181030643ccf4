namespace CrumbClub.Core;

/// <summary>A byte kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedByte : IObfuscatedValue<byte>
{
    private readonly byte m_value;
    private readonly byte m_mask;

    public ObfuscatedByte(byte v)
    {
        m_mask = (byte)ObsfucatedHelper.NextMask();
        m_value = (byte)(v ^ m_mask);
    }

    public byte TypedValue => (byte)(m_value ^ m_mask);

    public Type ContainedType => typeof(byte);

    public static implicit operator ObfuscatedByte(byte v) => new(v);

    public static implicit operator byte(ObfuscatedByte v) => v.TypedValue;

    public bool Equals(byte other) => TypedValue.Equals(other);
}

namespace CrumbClub.Core;

/// <summary>A number kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedFloat : IObfuscatedValue<float>
{
    private readonly int m_value;
    private readonly int m_mask;

    public ObfuscatedFloat(float v)
    {
        m_mask = ObsfucatedHelper.NextMask();
        m_value = BitConverter.SingleToInt32Bits(v) ^ m_mask;
    }

    public float TypedValue => BitConverter.Int32BitsToSingle(m_value ^ m_mask);

    public Type ContainedType => typeof(float);

    public static implicit operator ObfuscatedFloat(float v) => new(v);

    public static implicit operator float(ObfuscatedFloat v) => v.TypedValue;

    public bool Equals(float other) => TypedValue.Equals(other);
}

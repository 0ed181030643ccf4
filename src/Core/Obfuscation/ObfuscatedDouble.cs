namespace CrumbClub.Core;

/// <summary>An amount kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedDouble : IObfuscatedValue<double>
{
    private readonly long m_value;
    private readonly long m_mask;

    public ObfuscatedDouble(double v)
    {
        m_mask = ObsfucatedHelper.NextWideMask();
        m_value = BitConverter.DoubleToInt64Bits(v) ^ m_mask;
    }

    public double TypedValue => BitConverter.Int64BitsToDouble(m_value ^ m_mask);

    public Type ContainedType => typeof(double);

    public static implicit operator ObfuscatedDouble(double v) => new(v);

    public static implicit operator double(ObfuscatedDouble v) => v.TypedValue;

    public bool Equals(double other) => TypedValue.Equals(other);
}

namespace CrumbClub.Core;

/// <summary>A large whole number kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedLong : IObfuscatedValue<long>
{
    private readonly long m_value;
    private readonly long m_mask;

    public ObfuscatedLong(long v)
    {
        m_mask = ObsfucatedHelper.NextWideMask();
        m_value = v ^ m_mask;
    }

    public long TypedValue => m_value ^ m_mask;

    public Type ContainedType => typeof(long);

    public static implicit operator ObfuscatedLong(long v) => new(v);

    public static implicit operator long(ObfuscatedLong v) => v.TypedValue;

    public bool Equals(long other) => TypedValue.Equals(other);
}

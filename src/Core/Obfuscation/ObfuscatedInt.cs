namespace CrumbClub.Core;

/// <summary>A whole number kept masked in memory, with a new mask at every assignment.</summary>
public readonly struct ObfuscatedInt : IObfuscatedValue<int>
{
    private readonly int m_value;
    private readonly int m_mask;

    public ObfuscatedInt(int v)
    {
        m_mask = ObsfucatedHelper.NextMask();
        m_value = v ^ m_mask;
    }

    public int TypedValue => m_value ^ m_mask;

    public Type ContainedType => typeof(int);

    public static implicit operator ObfuscatedInt(int v) => new(v);

    public static implicit operator int(ObfuscatedInt v) => v.TypedValue;

    public bool Equals(int other) => TypedValue.Equals(other);
}

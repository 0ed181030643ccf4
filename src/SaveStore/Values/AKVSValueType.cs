/*
 * Holds one value; its Update stores a new one only if it differs, and returns whether it did.
 */
namespace CrumbClub.SaveStore;

/// <summary>One stored value of a plain type.</summary>
public abstract class AKVSValueType<T> : IKVSValue, IUpdatableKVSValue<T>
{
    internal T Value { get; set; } = default!;

    T IUpdatableKVSValue<T>.Value => Value;

    public virtual bool Update(T value)
    {
        // The default comparer accepts null and takes NaN as equal to NaN.
        if (EqualityComparer<T>.Default.Equals(Value, value))
            return false;

        Value = value;
        return true;
    }
}

namespace CrumbClub.SaveStore;

/// <summary>A value that knows whether a new one is a change at all.</summary>
public interface IUpdatableKVSValue<T>
{
    T Value { get; }

    /// <summary>Stores the value when it differs from the stored one, and tells whether it did.</summary>
    bool Update(T value);
}

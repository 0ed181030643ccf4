namespace CrumbClub.Core;

/// <summary>A value whose plain bits are never kept in memory.</summary>
public interface IObfuscatedValue<T> : IEquatable<T>
{
    /// <summary>The plain value.</summary>
    T TypedValue { get; }
}

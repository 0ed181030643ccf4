using System.Diagnostics.CodeAnalysis;

namespace CrumbClub.Engine;

/// <summary>Something that can be destroyed; once it is, it equals null everywhere.</summary>
public abstract class EngineObject
{
    // High enough that no id, written as hexadecimal text, is ever mistaken for a short name.
    private static int s_lastId = 0x10000000;

    protected EngineObject() => InstanceId = NextId();

    /// <summary>Unique among everything made in this process.</summary>
    public int InstanceId { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>It is being destroyed: nothing wakes it again.</summary>
    internal bool IsEnding { get; private set; }

    public static bool operator ==([NotNullWhen(false)] EngineObject? left, [NotNullWhen(false)] EngineObject? right)
    {
        if (ReferenceEquals(left, right))
            return true;
        return left is null ? right!.IsDestroyed : right is null && left.IsDestroyed;
    }

    public static bool operator !=([NotNullWhen(true)] EngineObject? left, [NotNullWhen(true)] EngineObject? right) =>
        !(left == right);

    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => InstanceId;

    /// <summary>Marks it as being destroyed. False if it was already, perhaps because its own clean-up destroys it again.</summary>
    internal bool BeginEnd()
    {
        if (IsEnding)
            return false;
        return IsEnding = true;
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    /// <summary>A field-by-field twin with an id of its own, still pointing at the original's parts.</summary>
    internal EngineObject Twin()
    {
        var twin = (EngineObject)MemberwiseClone();
        twin.InstanceId = NextId();
        twin.IsDestroyed = twin.IsEnding = false;
        return twin;
    }

    private static int NextId() => Interlocked.Increment(ref s_lastId);
}

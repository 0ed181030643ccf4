namespace CrumbClub.Engine;

/// <summary>Wakes and steps a component earlier (lower) or later than others; ordinary ones have 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

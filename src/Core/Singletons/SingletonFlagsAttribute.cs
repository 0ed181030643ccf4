namespace CrumbClub.Core;

/// <summary>Declares the creation flags of a singleton class and of those derived from it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SingletonFlagsAttribute(CreationFlags creationProperties) : Attribute
{
    public CreationFlags CreationProperties { get; } = creationProperties;
}

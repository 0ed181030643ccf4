namespace CrumbClub.Engine;

/// <summary>Marks plain classes that belong to the component holding them: a cloned component gets its own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CopiedWithOwnerAttribute : Attribute;

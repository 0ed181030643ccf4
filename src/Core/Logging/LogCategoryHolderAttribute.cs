namespace CrumbClub.Core;

/// <summary>Marks a library's class of log category ids.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LogCategoryHolderAttribute : Attribute;

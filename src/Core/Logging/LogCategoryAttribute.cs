namespace CrumbClub.Core;

/// <summary>Marks a field that holds a log category id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LogCategoryAttribute : Attribute;

namespace CrumbClub.Engine;

/// <summary>What an object tells its components besides their life's own steps.</summary>
internal enum ObjectNotice
{
    /// <summary>The object's rectangle has another size or pivot.</summary>
    AreaChanged,

    /// <summary>The object or one above it has another parent.</summary>
    ParentChanged,

    /// <summary>Something was added below, taken away, reordered, shown or hidden.</summary>
    ChildrenChanged
}

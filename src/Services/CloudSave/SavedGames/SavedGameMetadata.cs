namespace CrumbClub.Services;

/// <summary>What is known of a saved game without reading it.</summary>
/// <param name="Revision">Changes with every upload; empty before the first.</param>
public sealed record SavedGameMetadata(string Revision, string Description, TimeSpan PlayedTime, DateTime LastModified)
{
    public static SavedGameMetadata None { get; } = new("", "", default, default);

    /// <summary>It was read and not written since, so it may be overwritten without reading it again.</summary>
    public bool IsOpen { get; init; }

    /// <summary>Whoever uploads over it keeps it beside the new one: it is another game, or can't be read.</summary>
    public bool StaysBeside { get; init; }
}

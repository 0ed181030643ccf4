namespace CrumbClub.Core;

/// <summary>A dictionary of any types that is written as a JSON object, entry by entry.</summary>
internal interface IJsonEntries
{
    IEnumerable<(object Key, object? Value)> Entries { get; }
}

namespace CrumbClub.Localisation;

/// <summary>The texts of one language, in the order their author gave them.</summary>
public sealed class StringTableData
{
    public List<StringTableEntry> Strings { get; } = [];
}

namespace CrumbClub.Localisation;

/// <summary>One text of a table. It may hold numbered placeholders and markup.</summary>
public sealed class StringTableEntry(string k, string v)
{
    public StringTableEntry(StringTableEntry other)
        : this(other.Key, other.Value)
    {
    }

    public string Key { get; set; } = k;

    public string Value { get; set; } = v;
}

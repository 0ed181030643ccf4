namespace CrumbClub.Game.Shell;

/// <summary>A long table with an index by id, which the first look-up builds.</summary>
public abstract class IndexedDatabase<T> : NamedDatabase<T> where T : class, IDefinition
{
    private Dictionary<string, T>? m_index;
    private List<T>? m_indexed;

    public override T? GetDefinitionByID(string? id)
    {
        if (id is null)
            return null;
        // Remote configuration puts another list in the place of this one.
        if (m_index is null || !ReferenceEquals(m_indexed, Definitions))
            (m_index, m_indexed) = (BuildIndex(), Definitions);
        return m_index.GetValueOrDefault(id);
    }

    public override void ImportData(IEnumerable<T> definitions)
    {
        base.ImportData(definitions);
        m_index = null;
    }

    private Dictionary<string, T> BuildIndex()
    {
        var index = new Dictionary<string, T>(Definitions.Count);
        foreach (var definition in Definitions)
            index.TryAdd(definition.ID, definition);
        return index;
    }
}

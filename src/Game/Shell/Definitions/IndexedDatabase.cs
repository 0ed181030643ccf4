namespace CrumbClub.Game.Shell;

/// <summary>A long table that remembers where each id stands from the first look-up on.</summary>
public abstract class IndexedDatabase<T> : NamedDatabase<T> where T : class, IDefinition
{
    private Dictionary<string, T>? m_index;

    public override T? GetDefinitionByID(string? id)
    {
        if (id is null)
            return null;
        m_index ??= BuildIndex();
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

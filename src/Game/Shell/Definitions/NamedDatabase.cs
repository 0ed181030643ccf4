namespace CrumbClub.Game.Shell;

/// <summary>A short table whose rows are looked up by id; of two rows with one id the first counts.</summary>
public abstract class NamedDatabase<T> : Database<T> where T : class, IDefinition
{
    /// <summary>The row of that id, or none.</summary>
    public virtual T? GetDefinitionByID(string? id)
    {
        foreach (var definition in Definitions)
        {
            if (definition.ID == id)
                return definition;
        }

        return null;
    }

    /// <summary>Others name rows by their ids, so none may be missing.</summary>
    public override bool IsSound(RemoteConfigDatabase shipped) => base.IsSound(shipped)
        && ((NamedDatabase<T>)shipped).Definitions.TrueForAll(definition => GetDefinitionByID(definition.ID) is not null);

    /// <summary>One entry for each id, none where an id is unknown.</summary>
    public List<T?> GetDefinitionsByIDs(IEnumerable<string> ids) => [.. ids.Select(GetDefinitionByID)];
}

namespace CrumbClub.Game.Shell;

/// <summary>A table of content or balancing numbers, in the order its author gave it.</summary>
public abstract class Database<T> : RemoteConfigDatabase
{
    public List<T> Definitions { get; init; } = [];

    public List<T> GetDefinitions() => Definitions;

    /// <summary>Replaces the whole table.</summary>
    public virtual void ImportData(IEnumerable<T> definitions)
    {
        T[] rows = [.. definitions];
        Definitions.Clear();
        Definitions.AddRange(rows);
    }
}

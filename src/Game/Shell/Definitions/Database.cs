namespace CrumbClub.Game.Shell;

/// <summary>A table of content or balancing numbers, in the order its author gave it.</summary>
public abstract class Database<T> : RemoteConfigDatabase
{
    public List<T> Definitions { get; init; } = [];

    public List<T> GetDefinitions() => Definitions;

    public override bool IsSound(RemoteConfigDatabase shipped) => Definitions.Count > 0 && Definitions.TrueForAll(IsSound);

    /// <summary>Replaces the whole table.</summary>
    public virtual void ImportData(IEnumerable<T> definitions)
    {
        T[] rows = [.. definitions];
        Definitions.Clear();
        Definitions.AddRange(rows);
    }

    /// <summary>Whether the numbers of a row make sense.</summary>
    protected virtual bool IsSound(T definition) => true;
}

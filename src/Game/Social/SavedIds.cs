using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>A few players' numbers in the save.</summary>
internal sealed class SavedIds(string key)
{
    public IReadOnlyList<long> All
    {
        get
        {
            var list = DefaultSave.Instance.GetList(key);
            return [.. Enumerable.Range(0, list?.Count ?? 0).Select(i => list!.GetValue<KVSValueLong, long>(i))];
        }
    }

    public bool Has(long id) => All.Contains(id);

    public void Add(long id)
    {
        if (!Has(id))
            DefaultSave.Instance.GetList(key, createIfDoesntExist: true)!.AddValue<KVSValueLong, long>(id);
    }

    public void Remove(long id)
    {
        if (All.ToList().IndexOf(id) is var index and >= 0)
            DefaultSave.Instance.GetList(key)!.RemoveAt(index);
    }

    public void Replace(IEnumerable<long> ids)
    {
        var after = ids.ToList();
        Clear();
        after.ForEach(Add);
    }

    public void Clear() => DefaultSave.Instance.GetList(key)?.Clear();
}

/*
 * Describes a reward as a list of items with optional limits on rank and partition. It is read
 * from an event, a ranked result or a claimed reward, and ToDataTree writes it back for the copy
 * of an event on the device. Limits that are absent stay null in both directions.
 */
namespace CrumbClub.Online;

/// <summary>What a player gets, perhaps only for certain ranks.</summary>
public sealed class Reward
{
    public List<Item> Items { get; } = [];

    public int? MinRank { get; set; }

    public int? MaxRank { get; set; }

    public int? Partition { get; set; }

    /// <summary>The id for claiming it. Not stored for an event's rewards.</summary>
    public string? GUID { get; set; }

    /// <summary>
    /// Only a null tree gives null. A tree without "items" gives a reward with an empty list, so a
    /// non-null result doesn't prove that there is something to hand out.
    /// </summary>
    public static Reward? CreateFromDataTree(Dictionary<string, object?>? tree)
    {
        if (tree is null)
            return null;
        var reward = new Reward
        {
            MinRank = Number(tree, "lb_min_rank"),
            MaxRank = Number(tree, "lb_max_rank"),
            Partition = Number(tree, "lb_partition"),
            GUID = tree.Text("guid"),
        };
        foreach (var item in tree.Objects("items"))
            reward.AddItem(item);
        return reward;
    }

    public void AddItem(Dictionary<string, object?> tree) => Items.Add(Item.CreateFromDataTree(tree));

    public Dictionary<string, object?> ToDataTree()
    {
        var tree = new Dictionary<string, object?>();
        // Absent limits are left out rather than written as 0, which Number would read back as a
        // real limit.
        if (MinRank is { } min)
            tree["lb_min_rank"] = min;
        if (MaxRank is { } max)
            tree["lb_max_rank"] = max;
        if (Partition is { } partition)
            tree["lb_partition"] = partition;
        tree["items"] = Items.ConvertAll(object? (item) => item.ToDataTree());
        return tree;
    }

    private static int? Number(Dictionary<string, object?> tree, string key) =>
        Helpers.TryGetTypedValue<int>(tree, key, out var value) ? value : null;

    public sealed class Item
    {
        public long Type { get; set; }

        public long Quantity { get; set; }

        public string? Data { get; set; }

        public static Item CreateFromDataTree(Dictionary<string, object?> tree)
        {
            // Missing numbers become 0 and the item is still added, unlike leaderboards, where an
            // incomplete entry is dropped. Quantity is called "amount" in the tree.
            Helpers.TryGetTypedValue<long>(tree, "type", out var type);
            Helpers.TryGetTypedValue<long>(tree, "amount", out var amount);
            return new Item { Type = type, Quantity = amount, Data = tree.Text("data") };
        }

        public Dictionary<string, object?> ToDataTree() => new() { ["type"] = Type, ["amount"] = Quantity, ["data"] = Data };
    }
}

using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>So many copies of one thing at one star level, and which cat wears each of them.</summary>
public abstract class AItem(string id, int starLevel, int count)
{
    private readonly List<BaseGenerator?> m_equippedBySlots = [.. new BaseGenerator?[count]];

    public string ID { get; } = id;

    public int StarLevel { get; } = starLevel;

    public int Count { get; private set; } = count;

    public int EquippedCount { get; private set; }

    /// <summary>One entry for each copy: the cat that wears it, or none.</summary>
    public IReadOnlyList<BaseGenerator?> EquippedBySlots => m_equippedBySlots;

    public abstract double DefinitionsCollectionBonus { get; }

    /// <summary>Index in the inventory's list.</summary>
    internal int InventoryIndex { get; set; }

    public double GetCollectionBonus() => 1;

    public double GetCollectionBonusByCount(int count) => 1;

    public void AddCount(int count)
    {
        Count += count;
        m_equippedBySlots.Add(null, count);
        App.GameEventManager.ItemCountIncremented(this, count);
    }

    /// <summary>Takes copies away from the end. Cats that wore them move to free copies as far as there are any.</summary>
    public void RemoveCount(int count)
    {
        Count -= count;
        while (m_equippedBySlots.Count > Count)
        {
            var last = m_equippedBySlots.Count - 1;
            if (m_equippedBySlots[last] is { } wearer)
            {
                var free = m_equippedBySlots.IndexOf(null);
                if (free >= 0)
                    m_equippedBySlots[free] = wearer;
                else
                    wearer.UnequipItem((PlayerItem)this, true);
            }
            m_equippedBySlots.RemoveAt(last);
        }
        App.GameEventManager.ItemCountDecremented(this, count);
    }

    /// <summary>The cats that would lose theirs if so many copies were taken away.</summary>
    public List<BaseGenerator> WearersWithout(int copies)
    {
        var (slots, losers) = (m_equippedBySlots.ToList(), new List<BaseGenerator>());
        for (; copies > 0 && slots.Count > 0; copies--)
        {
            var wearer = slots[^1];
            slots.RemoveAt(slots.Count - 1);
            if (wearer is null)
                continue;
            var free = slots.IndexOf(null);
            if (free >= 0)
                slots[free] = wearer;
            else
                losers.Add(wearer);
        }
        return [.. m_equippedBySlots.OfType<BaseGenerator>().Where(losers.Contains)];
    }

    /// <summary>Gives a copy to a cat and returns which; a negative index asks for the first free one.</summary>
    public int _Equip(BaseGenerator generator, int index)
    {
        var slot = index >= 0 ? index : m_equippedBySlots.IndexOf(null);
        if (slot < 0)
            return index;
        if (m_equippedBySlots[slot] is null)
            EquippedCount++;
        m_equippedBySlots[slot] = generator;
        return slot;
    }

    /// <summary>Takes the cat's copy back and returns which it was, or -1.</summary>
    public int _Unequip(BaseGenerator generator)
    {
        var slot = m_equippedBySlots.IndexOf(generator);
        if (slot < 0)
            return -1;
        m_equippedBySlots[slot] = null;
        EquippedCount--;
        return slot;
    }
}

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Every outfit piece.</summary>
public sealed class ItemDatabase : IndexedDatabase<ItemDefinition>
{
    public List<ItemDefinition> GetEventDefinitions() => Definitions.FindAll(item => item.EventOnly);

    /// <summary>Adds the pieces that so many trophies unlock, without those of parties.</summary>
    public void GetNonEventDefinitionsByProgression(double worldProgression, List<ItemDefinition> result) =>
        result.AddRange(Definitions.FindAll(
            item => !item.EventOnly && item.UnlockProgressionLevel <= worldProgression));

    /// <summary>Position in the table; 0 also for an unknown id.</summary>
    public int GetItemIndex(string itemID) => Math.Max(Definitions.FindIndex(item => item.ID == itemID), 0);

    /// <summary>The next number of trophies that unlocks a piece for that place, or -1.</summary>
    public double GetNextUnlockProgressionByType(ItemType type, double worldProgression)
    {
        var next = -1.0;
        foreach (var item in Definitions)
        {
            var level = item.UnlockProgressionLevel;
            if (item.Type == type && level > worldProgression && (next < 0 || level < next))
                next = level;
        }
        return next;
    }
}

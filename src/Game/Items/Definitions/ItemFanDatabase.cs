/*
 * Splits the outfits at the player's progression: a level equal to it counts as unlocked, a higher
 * one as locked, and matches are added to the caller's list without clearing it.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The outfits.</summary>
public sealed class ItemFanDatabase : IndexedDatabase<ItemFanDefinition>
{
    public void GetUnlockedDefinitionByProgression(double worldProgression, List<ItemFanDefinition> result) =>
        result.AddRange(Definitions.FindAll(outfit => outfit.UnlockProgressionLevel <= worldProgression));

    public void GetLockedDefinitionByProgression(double worldProgression, List<ItemFanDefinition> result) =>
        result.AddRange(Definitions.FindAll(outfit => outfit.UnlockProgressionLevel > worldProgression));

    /// <summary>The next number of trophies that unlocks an outfit, or -1.</summary>
    public double GetNextFanUnlockProgression(double worldProgression)
    {
        var next = -1.0;
        foreach (var outfit in Definitions)
        {
            var level = outfit.UnlockProgressionLevel;
            // While next is -1, the first locked level is taken; after that a lower one replaces
            // it. Levels 5, 12 and 8 at progression 5 give 12, then 8.
            if (level > worldProgression && (next < 0 || level < next))
                next = level;
        }
        return next;
    }
}

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The pages of the map in order. Read as one list, they say which theme and rival come next.</summary>
public sealed class ProgressionThemeSequenceDatabase : Database<ProgressionThemeDefinition>
{
    /// <summary>The theme at that place of the list; past its end, desserts.</summary>
    public FoodTag GetProgressionThemeDefinitionByIndex(int index) =>
        Find(index) is var (page, place) && page is not null ? page.ThemeIDs[place] : FoodTag.Dessert;

    /// <summary>The rival at that place of the list, or none.</summary>
    public string? GetProgressionAdversaryIDByIndex(int index) =>
        Find(index) is var (page, place) && page is not null ? page.AdversaryCatIDs[place] : null;

    private (ProgressionThemeDefinition? Page, int Place) Find(int index)
    {
        foreach (var page in Definitions)
        {
            if (index < page.ThemeIDs.Count)
                return (page, index);
            index -= page.ThemeIDs.Count;
        }
        return (null, 0);
    }
}

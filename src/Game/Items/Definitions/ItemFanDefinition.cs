/*
 * Holds an outfit as ids and derives the rest from the item database. The first read of a derived
 * property runs InitCachedData, which fills all four cached values in one go; later reads return
 * them as they are. The definition manager must therefore be ready before one of these properties
 * is read.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>A complete outfit for a hired cat.</summary>
public sealed class ItemFanDefinition : IDefinition
{
    private List<ItemDefinition>? m_requiredItemDefinitionsCache;
    private List<ItemDefinition?> m_itemDefinitionsCache = [];
    private bool m_eventOnly;
    private double m_unlockProgressionLevel;

    public string ID { get; init; } = "";

    /// <summary>The pieces it is made of.</summary>
    public List<string> RequiredItemIDs { get; init; } = [];

    /// <summary>The pieces seen on the cat that wears it.</summary>
    public List<string> ItemIDs { get; init; } = [];

    public double CollectionBonus { get; init; }

    public double StartingStarLevel { get; init; }

    public string BuffID { get; init; } = "";

    public bool CanBeInTimelineOffers { get; init; }

    public List<ItemDefinition> RequiredItemDefinitions => InitCachedData().m_requiredItemDefinitionsCache!;

    public List<ItemDefinition?> ItemDefinitions => InitCachedData().m_itemDefinitionsCache;

    /// <summary>Whether any piece comes from parties only.</summary>
    public bool EventOnly => InitCachedData().m_eventOnly;

    /// <summary>Trophies that unlock all its pieces.</summary>
    public double UnlockProgressionLevel => InitCachedData().m_unlockProgressionLevel;

    private ItemFanDefinition InitCachedData()
    {
        // The list of required pieces doubles as the mark that the cache is filled, which is why
        // it starts as null and the other list doesn't.
        if (m_requiredItemDefinitionsCache is not null)
            return this;
        var items = DefinitionManager.Instance.GetItemDatabase();
        // OfType drops ids that the database doesn't know, so this list can be shorter than
        // RequiredItemIDs.
        m_requiredItemDefinitionsCache = [.. items.GetDefinitionsByIDs(RequiredItemIDs).OfType<ItemDefinition>()];
        foreach (var item in m_requiredItemDefinitionsCache)
        {
            m_eventOnly |= item.EventOnly;
            // The piece that unlocks last decides: levels 3, 10 and 7 give 10. Without known
            // pieces it stays 0.
            m_unlockProgressionLevel = Math.Max(m_unlockProgressionLevel, item.UnlockProgressionLevel);
        }
        m_itemDefinitionsCache = items.GetDefinitionsByIDs(ItemIDs);
        return this;
    }
}

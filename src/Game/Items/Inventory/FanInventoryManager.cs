using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The outfits that the player has put together, and which hired cat wears which.</summary>
public sealed class FanInventoryManager : InventoryManager<FanInventoryManager, FanItem, ItemFanDefinition>
{
    /// <summary>Upper limit when loading, since a damaged save may hold any number.</summary>
    private const int c_mostCopies = 1000;

    private readonly Dictionary<string, FanItem> m_fanEquippedItem = [];
    private readonly List<OutfitSave> m_unknownOutfits = [];

    /// <summary>Saved outfits that this version of the game doesn't know; they are kept for one that does.</summary>
    public IReadOnlyList<OutfitSave> UnknownOutfits => m_unknownOutfits;

    /// <summary>One entry for each cat that wears an outfit.</summary>
    public IReadOnlyCollection<FanItem> WornOutfits => m_fanEquippedItem.Values;

    /// <summary>The outfit that cat wears, or none.</summary>
    public FanItem? GetEquippedItem(string? fanID) =>
        string.IsNullOrEmpty(fanID) ? null : m_fanEquippedItem.GetValueOrDefault(fanID);

    /// <summary>The pieces in which a hired cat is shown, from its outfit; none at a party.</summary>
    public static IEnumerable<ItemDefinition> GetVisiblePieces(string? fanID) =>
        ModeManager.Current != ModeType.EventMode && Instance?.GetEquippedItem(fanID) is { } outfit
            ? outfit.ItemDefinition.ItemDefinitions.OfType<ItemDefinition>()
            : [];

    public void EquipItem(FanItem item, string fanID)
    {
        var old = GetEquippedItem(fanID);
        if (ReferenceEquals(old, item))
            return;
        if (old is not null)
            UnequipItem(old, fanID);
        m_fanEquippedItem[fanID] = item;
        item._EquippedBy(fanID);
        App.GameEventManager.ItemFanEquipped(item, fanID);
    }

    public void UnequipItem(FanItem item, string fanID)
    {
        if (!ReferenceEquals(GetEquippedItem(fanID), item))
            return;
        m_fanEquippedItem.Remove(fanID);
        item._UnequippedBy(fanID);
        App.GameEventManager.ItemFanUnEquipped(item, fanID);
    }

    /// <summary>The copies that an outfit would use up, of each piece the one with the fewest stars; none if a piece is missing.</summary>
    public static List<PlayerItem>? FindPieces(ItemFanDefinition definition)
    {
        var pieces = new List<PlayerItem>();
        foreach (var id in definition.RequiredItemIDs)
        {
            var entries = PlayerInventoryManager.Instance!.GetAllStarLevelItemsOfID(id);
            if (entries?.MinBy(static entry => entry.StarLevel) is not { } piece)
                return null;
            pieces.Add(piece);
        }
        return pieces;
    }

    /// <summary>Uses up a copy of each piece for the outfit; nothing happens while one is missing.</summary>
    public void CraftItem(ItemFanDefinition definition)
    {
        if (FindPieces(definition) is not { } pieces)
            return;
        using (ProfileManager.Instance?.HoldSaves())
        {
            foreach (var piece in pieces)
                PlayerInventoryManager.Instance!.ConsumeItem(piece, 1);
            var outfit = GainItem(definition.ID, (int)definition.StartingStarLevel, 1, definition);
            App.GameEventManager.ItemFanCrafted(outfit);
            ProfileManager.SaveProfile(instant: true);
        }
    }

    protected override FanItem CreateItemByID(ItemFanDefinition definition, int starLevel, int count) =>
        new(definition, starLevel, count);

    protected override void OnWake()
    {
        foreach (var saved in ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileItems.Outfits ?? [])
        {
            if (saved.Count > 0 && App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(saved.ID) is { } definition)
            {
                var outfit = GainItem(definition.ID, saved.StarLevel, Math.Min(saved.Count, c_mostCopies), definition);
                foreach (var fanID in saved.WornBy ?? [])
                    EquipItem(outfit, fanID);
                continue;
            }
            Log.Warning(LogID.GAME_CORE, "Unknown outfit in the save: {0}", saved.ID);
            m_unknownOutfits.Add(saved);
        }
    }
}

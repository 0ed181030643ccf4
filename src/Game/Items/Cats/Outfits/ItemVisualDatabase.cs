namespace CrumbClub.Game.Items;

/// <summary>How every outfit piece looks. Cats in the world and on screens wear the same drawings.</summary>
public sealed class ItemVisualDatabase
{
    public List<ItemVisual> ItemVisuals { get; init; } = [];

    public List<ItemIcon> ItemIcons { get; init; } = [];

    /// <summary>The first of that id, or none.</summary>
    public ItemVisual? GetVisualByID(string? id) => ItemVisuals.Find(visual => visual.ID == id);

    public ItemVisual? GetVisualUIByID(string? id) => GetVisualByID(id);

    public ItemIcon? GetIconByID(string? id)
    {
        foreach (var icon in ItemIcons)
        {
            if (icon.ID == id)
                return icon;
        }
        return null;
    }

    /// <summary>Appends those whose ids aren't there yet.</summary>
    public void AddToDatabase(IEnumerable<ItemVisual> itemVisuals)
    {
        foreach (var visual in itemVisuals)
        {
            if (GetVisualByID(visual.ID) is null)
                ItemVisuals.Add(visual);
        }
    }

    /// <summary>Appends those whose ids aren't there yet.</summary>
    public void AddToDatabase(IEnumerable<ItemIcon> itemIcons)
    {
        foreach (var icon in itemIcons)
        {
            if (GetIconByID(icon.ID) is null)
                ItemIcons.Add(icon);
        }
    }
}

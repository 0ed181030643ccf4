using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>Names new pieces after their family and their place, and adds them to the table.</summary>
internal sealed class ItemSetupTool : Component
{
    private const string c_hat = "_hat";
    private const string c_top = "_top";
    private const string c_glasses = "_glasses";
    private const string c_spoon = "_spoon";

    public ItemVisualDatabase VisualDatabase { get; set; } = null!;

    /// <summary>What the ids of the pieces begin with.</summary>
    public string ItemID { get; set; } = "";

    public List<ItemIcon> Icons { get; } = [];

    /// <summary>How the pieces look on cats, in the world and on screens alike.</summary>
    public List<ItemVisual> ItemVisual { get; } = [];

    /// <summary>What the ids of pieces for that place end with.</summary>
    public static string GetID(ItemType type) => type switch
    {
        ItemType.Type1 => c_hat,
        ItemType.Type2 => c_glasses,
        ItemType.Type3 => c_top,
        ItemType.Type4 => c_spoon,
        _ => ""
    };

    public void SetIDs()
    {
        foreach (var icon in Icons)
            icon.ID = ItemID + GetID(icon.ItemType);
        foreach (var visual in ItemVisual)
            visual.ID = ItemID + GetID(visual.Type);
        EngineLog.Info($"Set Ids: {ItemID}");
    }

    public void ResetLists()
    {
        Icons.Clear();
        ItemVisual.Clear();
        EngineLog.Info("ResetLists");
    }

    public void AddToDatabase()
    {
        VisualDatabase.AddToDatabase(Icons);
        VisualDatabase.AddToDatabase(ItemVisual);
    }
}

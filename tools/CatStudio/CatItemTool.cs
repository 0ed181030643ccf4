using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>Tries outfits on: a piece on each small cat, all of them on the main cat and on one as screens show it.</summary>
internal sealed class CatItemTool : Component
{
    private readonly ItemPicture?[] m_iconList = new ItemPicture?[4];

    /// <summary>The outfit that <see cref="SetItems"/> puts on.</summary>
    public string FanItemID { get; set; } = "";

    public ItemVisualDatabase ItemVisualDatabase { get; set; } = null!;

    public ItemDatabase ItemDatabase { get; set; } = null!;

    public ItemFanDatabase ItemFanDatabase { get; set; } = null!;

    public Choices ItemFanDropDown { get; set; } = null!;

    public List<CatItems> CatsList { get; } = [];

    public CatItems MainCat { get; set; } = null!;

    public CatItemsUI UICat { get; set; } = null!;

    public CatVisualSetup MainCatSetup { get; set; } = null!;

    public List<CatVisualSetup> CatsSetupList { get; } = [];

    public CatStyle WhiteStyle { get; set; } = null!;

    public CatStyle BlackStyle { get; set; } = null!;

    public List<SceneObject> IconListParents { get; } = [];

    /// <summary>Puts on the outfit that is chosen in the list.</summary>
    public void SetFanItems()
    {
        EngineLog.Info($"SetFanItems {ItemFanDropDown.Value}");
        Wear(ItemFanDatabase.Definitions[ItemFanDropDown.Value]);
    }

    /// <summary>Puts on the outfit of <see cref="FanItemID"/>.</summary>
    public void SetItems()
    {
        if (ItemFanDatabase.GetDefinitionByID(FanItemID) is { } outfit)
            Wear(outfit);
        else
            EngineLog.Info("ITEM ID IS RETURNING A NULL ITEM");
    }

    /// <summary>Puts the picture of a piece in the place of the last one. None if the piece has no picture.</summary>
    public ItemPicture? SetIcon(ItemPicture? icon, SceneObject iconParent, string id)
    {
        icon?.Object.Destroy();
        if (ItemVisualDatabase.GetIconByID(id) is null)
            return null;
        var size = iconParent.Rect.Size;
        return ItemPicture.Add(iconParent, size.X / 2, size.Y / 2, size.X, id);
    }

    public void SetWhiteColour() => SetColour(WhiteStyle);

    public void SetBlackColour() => SetColour(BlackStyle);

    protected override void OnStart()
    {
        ItemFanDropDown.ClearOptions();
        ItemFanDropDown.AddOptions(ItemFanDatabase.Definitions.Select(static outfit => outfit.ID));
    }

    private void Wear(ItemFanDefinition outfit)
    {
        // Not every outfit has something for each place.
        foreach (var cat in CatsList)
            cat.Reset();
        MainCat.Reset();
        UICat.Reset();
        for (var i = 0; i < m_iconList.Length; i++)
        {
            var item = ItemDatabase.GetDefinitionByID(outfit.RequiredItemIDs.ElementAtOrDefault(i));
            m_iconList[i] = SetIcon(m_iconList[i], IconListParents[i], item?.ID ?? "");
            if (item is null)
                continue;
            EngineLog.Info($"{item.ID} {item.Type}");
            CatsList[i].EquipItem(item.ID, item.Type);
            MainCat.EquipItem(item.ID, item.Type);
            UICat.EquipItem(item.ID, item.Type);
        }
    }

    private void SetColour(CatStyle style)
    {
        MainCatSetup.Draw(style);
        foreach (var cat in CatsSetupList)
            cat.Draw(style);
    }
}

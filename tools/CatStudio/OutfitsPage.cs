using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Tools;

namespace CrumbClub.CatStudio;

/// <summary>An outfit on cats of the world and of screens, and each of its pieces alone.</summary>
internal static class OutfitsPage
{
    private const float c_seat = 244.5f;

    public static void Build(SceneObject page, Options options)
    {
        var (tool, tables) = (page.Add<CatItemTool>(), App.DefinitionManager);
        tool.ItemVisualDatabase = tables.GetItemVisualDatabase();
        tool.ItemDatabase = tables.GetItemDatabase();
        tool.ItemFanDatabase = tables.GetItemFanDatabase();
        tool.MainCatSetup = ToolCats.AddFramed(page, 36, 294, 499, 540);
        tool.MainCat = tool.MainCatSetup.CatItems!;
        tool.UICat = AddScreenCat(page, 545, 294, 499, 540);
        for (var i = 0; i < 4; i++)
        {
            var x = 36 + i * (c_seat + ButtonRows.Gap);
            var cat = ToolCats.AddFramed(page, x, 846, c_seat, 280);
            tool.CatsSetupList.Add(cat);
            tool.CatsList.Add(cat.CatItems!);
            tool.IconListParents.Add(Kit.Area(page, x + 72, 1136, 100, 100, "Icon"));
        }

        tool.WhiteStyle = Fur("white", Colour.White, Colour.Html("#5B2A2F"));
        tool.BlackStyle = Fur("black", Colour.Html("#2E2A33"), Colour.Black);
        ButtonRows.Add(page, 36, 1250, 1008, 2, 96, ("White fur", tool.SetWhiteColour), ("Black fur", tool.SetBlackColour));
        tool.SetWhiteColour();
        tool.ItemFanDropDown = Choices.Add(page, 36, 1370, 1008, 456, 4);
        tool.ItemFanDropDown.Chosen += tool.SetFanItems;
        tool.FanItemID = options.Outfits[0];
        tool.ItemFanDropDown.Value = tool.ItemFanDatabase.Definitions.FindIndex(outfit => outfit.ID == tool.FanItemID);
        tool.SetItems();
    }

    private static CatItemsUI AddScreenCat(SceneObject page, float x, float y, float width, float height)
    {
        var scene = ToolCats.AddFrame(page, x, y, width, height);
        var cat = CatVisualSetupUI.Create("ScreenCat", scene);
        ToolCats.Place(cat.Object, width, height);
        ToolCats.Enliven(cat.Object);
        cat.ShowCharacter(App.DefinitionManager.GetCatStyleDatabases().BaseCatStyles[0]);
        return cat.Get<CatItemsUI>()!;
    }

    /// <summary>A cat of one colour. It says nothing of clothes, so a cat that takes it on keeps its own.</summary>
    private static CatStyle Fur(string id, Colour fur, Colour lines)
    {
        var style = new CatStyle(id) { ItemsVisuals = [] };
        style.SetColours(fur, fur, fur, Colour.Html("#FF9DB9"), lines);
        return style;
    }
}

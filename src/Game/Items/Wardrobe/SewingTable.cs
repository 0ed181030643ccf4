/*
 * Builds the sewing tab in two parts that the caller joins: AddBench makes the table with its
 * slots, effect texts and merge button, and AddPage makes one grid of copies per item type with a
 * row of toggles to choose between them. Both return areas that are switched off. AddPage also
 * adds each grid's manager to the caller's list, so the screen can reach them.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Builds the page where pieces are sewn together: the table above, all copies below.</summary>
internal static class SewingTable
{
    private const float c_kindWidth = 242;
    private const float c_kindHeight = 84;

    public static SceneObject AddBench(SceneObject sheet, SceneObject popups)
    {
        var area = Kit.Area(sheet, 0, 0, Canvas.Width, 830, "Bench");
        // Stays off while the bench's components are added and wired below.
        area.SetActive(false);
        CatRoom.Build(area, RoomColours.Sewing);
        var panel = Kit.Panel(area, 40, 150, 1000, 540);
        var bench = panel.Add<CraftingUIManager>();
        bench.CraftingSlotsComposite = panel.Add<ItemCraftingSlotsComposite>();
        bench.SlotsView = ItemCraftingSlotsView.Create(panel, 500, 148, 176, 142, 204);
        // The empty and chosen states cover the same panel, so only one of them is meant to be
        // seen at a time.
        bench.EmptyStateParent = Kit.Fill(panel, "Empty");
        Kit.Label(bench.EmptyStateParent, 60, 306, 880, 60, TextLook.Bold(TextLook.Number), "MergePick");
        Kit.Label(bench.EmptyStateParent, 60, 366, 880, 56, TextLook.Reading(32).Soft, "MergePickDesc");
        bench.ChosenStateParent = Kit.Fill(panel, "Chosen");
        // The panel is 1000 wide, so 500 is its middle; the texts then run from 80 to 920, and the
        // button below from 290 to 710.
        MergeEffectTexts.Create(bench.ChosenStateParent, 500, 296);
        bench.MergeButton = Kit.Button(bench.ChosenStateParent, 290, 402, 420, 110, "MergeButton", ButtonState.CTA);
        bench.MergingConfirmationPopup = ItemMergingConfirmationPopup.Create(popups);
        return area;
    }

    public static SceneObject AddPage(SceneObject sheet, SceneObject templates, List<ItemCraftingUIManager> lists)
    {
        var page = Kit.Fill(sheet, "TabMergePage");
        page.SetActive(false);
        var kinds = Kit.Fill(page, "Kinds").Add<SuperToggleGroup>();
        // One template serves the grids of all types, so a change to it shows in each of them.
        var template = ItemSmallUI.Create(templates, 0, 0, ItemSmallUI.ListWidth);
        // ItemType.Count is the end mark and gets no page of its own.
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
        {
            var area = Kit.Fill(page, $"{type}");
            // Each type's area starts off and is switched on by its toggle.
            area.SetActive(false);
            var list = area.Add<ItemCraftingUIManager>();
            (list.ItemType, list.ItemTemplate) = (type, template);
            list.ScrollGrid = ItemCollectionScene.AddGrid(area, 904, 6, 32, new Vector2(14, 29), 46);
            list.NoneText = Kit.Label(area, 140, 1060, 800, 60, TextLook.Reading(32).Soft, "SetNone").Object;
            lists.Add(list);
            AddKind(kinds, list, area);
        }
        // Moves the toggles behind the areas in sibling order. They were made first, and the areas
        // would otherwise be drawn over them.
        kinds.Object.SiblingIndex = int.MaxValue;
        return page;
    }

    private static void AddKind(SuperToggleGroup kinds, ItemCraftingUIManager list, SceneObject shown)
    {
        // Each toggle starts 258 after the last and is 242 wide, which leaves a gap of 16. Type
        // value 1 starts at 290 and value 2 at 548.
        var kind = Kit.PictureToggle(
            kinds.Object, 32 + 258 * (int)list.ItemType, 840, c_kindWidth, c_kindHeight, $"Kind{list.ItemType}", kinds);
        // The toggle's new value goes straight into SetActive, so switching to another type hides
        // this grid.
        kind.OnValueChanged += shown.SetActive;
        ItemCollectionScene.AddPicture(kind.Object, c_kindWidth / 2, c_kindHeight / 2 - 2, list.ItemType).Transform.ScaleTo(1.12f);
        list.Badges = Kit.Badges(kind.Object, c_kindWidth - 14, 8);
    }
}

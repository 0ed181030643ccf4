/*
 * Assembles the outfits page and hands its parts to the ItemFanUIManager that runs it, which is
 * also stored on the screen. The page is returned switched off, so the caller's tabs decide when
 * it appears.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Builds the page of whole outfits.</summary>
internal static class OutfitPage
{
    private const float c_gap = 16;

    public static SceneObject Create(SceneObject sheet, ItemCollectionScreen screen, CatStage stage, SceneObject popups)
    {
        var page = Kit.Fill(sheet, "TabSetsPage");
        // Switched off before the manager is added, so that the manager is not enabled while its
        // properties are still unset.
        page.SetActive(false);
        var outfits = screen.ItemFanUIManager = page.Add<ItemFanUIManager>();
        outfits.CatStage = stage;
        outfits.ConfirmationPopup = ItemFanCraftingConfirmationPopup.Create(popups);
        // The height is the difference of two edges, so the list ends at ListEnd even if PageTop
        // moves.
        outfits.List = Kit.List(
            page, 0, ItemCollectionScene.PageTop, Canvas.Width, ItemCollectionScene.ListEnd - ItemCollectionScene.PageTop);
        Kit.SoftEdges(outfits.List.Object);
        var column = outfits.Rows.Add<VerticalLayoutGroup>();
        (column.Spacing, column.Padding, column.ChildAlignment) = (c_gap, new Padding(24, 24, 20, 110), Alignment.UpperCentre);
        // Lets the column grow with its rows, which gives the list its scrolling length.
        outfits.Rows.Add<ContentSizeFitter>().VerticalFit = SizeFit.PreferredSize;

        Kit.Label(outfits.Rows, 0, 0, 1032, 40, TextLook.Reading(TextLook.Small).Soft, "SetsCountOnce");
        // The column stacks its children in the order they are made, so these four groups appear
        // as worn, free, on other cats and still to sew.
        outfits.CurrentOutfit = new ItemFanGroup(outfits.Rows, "SetWorn");
        outfits.UnequippedOutfits = new ItemFanGroup(outfits.Rows, "SetFree");
        outfits.EquippedOutfits = new ItemFanGroup(outfits.Rows, "SetOnOthers");
        outfits.NewOutfits = new ItemFanGroup(outfits.Rows, "SetSew");
        var next = Kit.Label(outfits.Rows, 0, 0, 1032, 64, TextLook.Bold(32).Soft);
        outfits.ItemNextProgressionUnlockUI = next.Object.Add<ItemNextProgressionUnlockUI>();
        outfits.ItemNextProgressionUnlockUI.NextProgressionUnlockText = next;
        SoftMaskable.AddTo(outfits.Rows);
        // Keeps the parent of the returned object, so that switching it affects the whole capsule
        // and not only the text inside.
        outfits.NotAvailableParent = ItemCells.Capsule(
            stage.Object, 540, 150, 960, 64, KitColours.Cream, TextLook.Bold(32), "SetAtParty").Object.Parent!;
        return page;
    }
}

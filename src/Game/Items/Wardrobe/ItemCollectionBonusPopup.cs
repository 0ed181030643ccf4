/*
 * Lays out and fills a popup about the bonus that owned pieces bring. Create places the labels
 * once on a panel, and RefreshPopupUI writes their texts. ShowTotal is shared with
 * ItemCollectionScreen, which uses it for the label on its bonus button, so both places format the
 * total alike.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Explains what a collection is good for, and tells how much it brings now.</summary>
public sealed class ItemCollectionBonusPopup : NestedPopup
{
    public GameText Description2 { get; private set; } = null!;

    public GameText CollectionBonusText { get; private set; } = null!;

    public static ItemCollectionBonusPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<ItemCollectionBonusPopup>(canvas, 80, 560, 920, 560, "");
        popup.SubHeaderText = Kit.Label(panel, 70, 100, 780, 110, TextLook.Bold(TextLook.Number));
        popup.Description2 = Kit.Label(panel, 70, 220, 780, 100, TextLook.Reading(TextLook.Body).Soft);
        popup.CollectionBonusText = Kit.Label(
            Kit.Card(panel, 130, 352, 660, 140), 20, 10, 620, 110, TextLook.Bold(46));
        return popup;
    }

    protected override void RefreshPopupUI()
    {
        SetHeader("CollectionBonusHeader");
        SetSubHeader("CollectionBonusDesc");
        var icon = RichTextIconFormatter.FormatFoodIconAtEnd(Description2.Colour);
        // Reads the first definition of each database, so both need at least one entry. Adding 1
        // turns the stored share into a factor: a stored 0.5 is passed on as 1.5. The icon is made
        // with the label's own colour and given twice, once before each number.
        LocalizationUtil.SetText(
            Description2, "CollectionBonusDesc2",
            icon, App.DefinitionManager.GetItemDatabase().Definitions[0].CollectionBonus + 1,
            icon, App.DefinitionManager.GetItemFanDatabase().Definitions[0].CollectionBonus + 1);
        ShowTotal(CollectionBonusText);
    }

    /// <summary>Writes what the whole collection brings.</summary>
    internal static void ShowTotal(GameText label) => LocalizationUtil.SetText(
        label, "CollectionBonusTotal", RichTextIconFormatter.FormatFoodIcon(false, label.Colour),
        UtilStringFormator.FormatClickerNumber(PlayerInventoryManager.GetCollectionBonusMultiplier(), 2, 2, true));
}

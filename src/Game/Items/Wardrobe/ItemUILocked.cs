/*
 * Shows the name and picture of a piece the player does not own, rewriting them only when Populate
 * receives another definition.
 */
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A piece that the player could have found by now.</summary>
public sealed class ItemUILocked : ScrollGridObject
{
    public GameText NameText { get; set; } = null!;

    public ItemPicture Picture { get; set; } = null!;

    public ItemDefinition? ItemDefinition { get; private set; }

    public void Populate(ItemDefinition definition)
    {
        // Compares references, so the same definition object costs nothing when the grid fills
        // this card again.
        if (ReferenceEquals(ItemDefinition, definition))
            return;
        ItemDefinition = definition;
        UpdateUI();
    }

    public void UpdateUI()
    {
        LocalizationUtil.SetText(NameText, LocalizationUtil.GetNameLocalizationID(ItemDefinition!.ID));
        Picture.Show(ItemDefinition.ID);
    }
}

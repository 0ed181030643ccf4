/*
 * Compares a piece's effect before and after a merge, in two labels that Create places and Show
 * fills from the primary slot of the sewing table.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Two lines: what a piece has done so far, and what it will do with one star more.</summary>
public sealed class MergeEffectTexts : Component, IInformationView<ItemCraftingSlots>
{
    public GameText BuffDescriptionOld { get; private set; } = null!;

    public GameText BuffDescriptionNew { get; private set; } = null!;

    public static MergeEffectTexts Create(SceneObject parent, float centreX, float y)
    {
        // Takes the centre and subtracts half of the 840 width, so a centre of 500 puts the left
        // edge at 80.
        var texts = Kit.Area(parent, centreX - 420, y, 840, 100, "Effects").Add<MergeEffectTexts>();
        texts.BuffDescriptionOld = Kit.Label(texts.Object, 0, 0, 840, 40, TextLook.Reading(30).Soft);
        texts.BuffDescriptionNew = Kit.Label(texts.Object, 0, 42, 840, 54, TextLook.Bold(TextLook.Number));
        return texts;
    }

    public void Show(ItemCraftingSlots value)
    {
        // With no primary piece the old texts stay, as there is nothing to compare.
        if (value.PrimaryItem?.PlayerItem is not { } piece)
            return;
        LocalizationUtil.SetText(
            BuffDescriptionOld, "ItemBuffWasX",
            ItemTexts.Effect(piece.ItemDefinition, piece.StarLevel, false, BuffDescriptionOld.Colour));
        // Shows the same definition one level up: a piece at level 2 gets the effect of level 3
        // here.
        BuffDescriptionNew.Text = ItemTexts.Effect(piece.ItemDefinition, piece.StarLevel + 1, false, BuffDescriptionNew.Colour);
    }
}

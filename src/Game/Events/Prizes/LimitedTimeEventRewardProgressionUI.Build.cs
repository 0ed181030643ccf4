/*
 * Lays out the track on a card. Create adds the component and calls AddLine once or twice. Each
 * call makes one bar and layout.Count steps, with a main prize above the bar, a bonus prize below
 * it, and a threshold plate and a tick on it. Bars and Slots are filled top line first and from
 * left to right, and the rest of the class relies on that order to pair slots with rewards and to
 * split the fill between bars. Colours, icons and progress come later, through Initialize and
 * UpdateProgressionWithWorldProgression.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Events;

// Builds the two rows of prizes and the bar between them.
public sealed partial class LimitedTimeEventRewardProgressionUI
{
    private const float c_nodeHeight = 46;
    private const float c_barHeight = 38;

    /// <summary>Puts a track on a card. A press on a piece tells about it.</summary>
    internal static LimitedTimeEventRewardProgressionUI Create(
        SceneObject card, PrizeTrackLayout layout, bool isOnlyShowingOutfits, Action<ItemDefinition, int>? itemPressed)
    {
        var track = card.Add<LimitedTimeEventRewardProgressionUI>();
        track.IsOnlyShowingOutfits = isOnlyShowingOutfits;
        for (var line = 0; line < (layout.NextLine > 0 ? 2 : 1); line++)
            track.AddLine(card, layout, layout.Top + line * layout.NextLine, itemPressed);
        return track;
    }

    private void AddLine(SceneObject card, PrizeTrackLayout layout, float top, Action<ItemDefinition, int>? itemPressed)
    {
        var middle = top + layout.PrizeHeight + 8 + c_nodeHeight / 2;
        var bonus = middle + 30;
        Kit.CentredLine(card, layout.NamesX, top + layout.PrizeHeight / 2 + 10, 104, TextLook.Reading(28) with { Colour = PartyLook.Berry }, "EventMainRow");
        Kit.CentredLine(card, layout.NamesX, bonus + layout.BonusHeight / 2 + 10, 104, TextLook.Reading(28) with { Colour = PartyLook.Violet }, "EventBonusRow");

        var bar = Kit.Piece(card, layout.Left - 6, middle - c_barHeight / 2, layout.Right - layout.Left + 30, c_barHeight, "party_track");
        bar.BorderScale = c_barHeight / c_nodeHeight;
        Bars.Add(Kit.Filling(bar.Object, 6, "party_fill"));
        for (var i = 0; i < layout.Count; i++)
        {
            // Steps are evenly spaced, and the last stands exactly at Right. With Clothes that is
            // 210 apart: 268, 478, 688 and 898. The bar itself runs 24 further.
            var x = layout.Left + (layout.Right - layout.Left) * (i + 1) / layout.Count;
            var prize = EventProgressionRewardIconUI.Create(card, x, top, layout.Width, layout.PrizeHeight, isBonus: false);
            var second = EventProgressionRewardIconUI.Create(card, x, bonus, layout.Width, layout.BonusHeight, isBonus: true);
            prize.OnItemPressed += itemPressed;
            second.OnItemPressed += itemPressed;
            var plate = Kit.Piece(card, x - 56, middle - 23, 112, 46, "pill_light").Object;
            var text = Kit.Label(plate, 6, 0, 100, 46, TextLook.Bold(30));
            // The tick shares its centre with the plate, so an update shows just one of the two.
            var tick = PartyLook.Disc(card, x, middle, 54, KitColours.Ink);
            PartyLook.Disc(tick, 27, 27, 46, Colour.White);
            Kit.Icon(tick, 27, 27, 46, "icon_check");
            Slots.Add(new PrizeSlot(prize, second, plate, text, tick));
        }
    }
}

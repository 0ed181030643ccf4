/*
 * Shows the content of an ItemCraftingSlots as a row: the chosen piece, plus signs with partners,
 * an arrow and a preview of the result. Create builds all places once, Show fills or hides them
 * for each new state, and FlyHere then animates a copy that Show has already put in its place.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A row of places: the chosen piece, its partners, and what becomes of them.</summary>
public sealed class ItemCraftingSlotsView : Component, IInformationView<ItemCraftingSlots>
{
    private const float c_flySeconds = 0.25f;
    private const float c_gap = 3;

    private SceneObject m_glow = null!;

    public ItemSmallUI PrimaryItem { get; private set; } = null!;

    /// <summary>
    /// Runs parallel to AddSeperator: the same index means a partner and the plus sign before it,
    /// and Show switches them together.
    /// </summary>
    public List<ItemSmallUI> MergeItemSlots { get; } = [];

    /// <summary>The plus sign before each partner.</summary>
    public List<SceneObject> AddSeperator { get; } = [];

    public ItemSmallUI MergedItemPreviewUI { get; private set; } = null!;

    /// <summary>Off, the row is only there to be looked at.</summary>
    public bool TakesPresses
    {
        set
        {
            // Leaves out the preview of the result, which Create has set to take no presses.
            foreach (var slot in MergeItemSlots.Append(PrimaryItem))
                slot.TakesPresses = value;
        }
    }

    /// <summary>A row centred on a point, with the widths of the chosen piece, of partners and of the result.</summary>
    public static ItemCraftingSlotsView Create(SceneObject parent, float centreX, float centreY, float first, float partner, float result)
    {
        var row = Kit.Area(parent, centreX - 480, centreY - 130, 960, 260, "Slots");
        var view = row.Add<ItemCraftingSlotsView>();
        var line = row.Add<HorizontalLayoutGroup>();
        (line.Spacing, line.ChildAlignment) = (c_gap, Alignment.MiddleCentre);
        // Positions are 0 because the layout group arranges the children; the order in which they
        // are added is their order in the row.
        view.PrimaryItem = ItemSmallUI.Create(row, 0, 0, first);
        // Matches the two partner places of ItemCraftingSlots; with fewer here, some partners
        // would not be shown.
        for (var i = 0; i < 2; i++)
        {
            view.AddSeperator.Add(Kit.Icon(row, 0, 0, 54, "icon_plus_sign").Object);
            view.MergeItemSlots.Add(ItemSmallUI.Create(row, 0, 0, partner));
        }
        Kit.Icon(row, 0, 0, 76, "icon_arrow_right");
        view.MergedItemPreviewUI = ItemSmallUI.Create(row, 0, 0, result);
        view.MergedItemPreviewUI.TakesPresses = false;
        // Reaches 60 beyond the card on each side, hence the 120 on width and height. As first
        // child it lies behind the card's other content.
        view.m_glow = Kit.Area(view.MergedItemPreviewUI.Object, -60, -60, result + 120, result * ItemSmallUI.Slimness + 120, "Glow");
        view.m_glow.SiblingIndex = 0;
        Kit.Glow(view.m_glow, 0, 0, result + 120, result * ItemSmallUI.Slimness + 120, Colour.Html("#FFE48A"));
        return view;
    }

    public void Show(ItemCraftingSlots value)
    {
        var primary = value.PrimaryItem?.PlayerItem;
        PrimaryItem.Populate(value.PrimaryItem, null, false);
        for (var i = 0; i < MergeItemSlots.Count; i++)
        {
            // A rule for two pieces leaves one partner, so the second place and its plus sign
            // disappear. Without a rule both stay.
            var isShown = i < value.PartnerCount;
            MergeItemSlots[i].Object.SetActive(isShown);
            AddSeperator[i].SetActive(isShown);
            if (isShown)
                MergeItemSlots[i].Populate(value.MergeItemSlots[i], primary, value.MergeRequirement?.RequiresSameItem == true);
        }

        // Made just for the preview: the same piece with one star more, so one with 2 stars is
        // shown with 3. With no chosen piece the place is empty and the glow is off.
        var result = primary is null ? null : new PlayerItem(primary.ItemDefinition, primary.StarLevel + 1, 1);
        MergedItemPreviewUI.Populate(result is null ? null : new ItemCraftingUIManager.UniquePlayerItem(result), null, false);
        m_glow.SetActive(result is not null);
    }

    /// <summary>Has a copy fly from its card to the place where it lies now.</summary>
    public void FlyHere(ItemCraftingUIManager.UniquePlayerItem copy, Vector2 from)
    {
        // Compares references, since several copies can share one PlayerItem. If the copy lies in
        // none of the places, nothing moves.
        var slot = ReferenceEquals(PrimaryItem.Item, copy) ? PrimaryItem : MergeItemSlots.Find(slot => ReferenceEquals(slot.Item, copy));
        if (slot is null)
            return;
        var picture = slot.Picture.Image.Object;
        // The layout has to be settled before the position is read, or the flight could end where
        // the picture stood earlier.
        Stage.CanvasUpdates.LayOutNow(Object);
        var (home, start) = (picture.Rect.AnchoredPosition, slot.Picture.Transform.WorldToLocal(from));
        // Starts at home + start, the card's place as seen from the picture, and ends at home.
        // With home (0, 10) and start (200, -300) it goes from (200, -290) to (0, 10).
        Stage.Motions.Play(
            slot, c_flySeconds, way => picture.Rect.AnchoredPosition = Vector2.Lerp(home + start, home, way), Easing.OutCubic);
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Shows once more what will be used up for what, before it is.</summary>
public sealed class ItemMergingConfirmationPopup : NestedPopup
{
    private static readonly Colour s_party = Colour.Html("#A77BF3");
    private static readonly Colour s_partyPale = Colour.Html("#F5D9FF");

    private readonly List<GameText> m_wearers = [];
    private ItemCraftingSlots? m_craftingSlots;

    public ItemCraftingSlotsComposite CraftingSlotsComposite { get; private set; } = null!;

    /// <summary>A warning that a piece from a party would go.</summary>
    public SceneObject IsLimitedEventItem { get; private set; } = null!;

    public UberButton MergeButton { get; private set; } = null!;

    public static ItemMergingConfirmationPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<ItemMergingConfirmationPopup>(canvas, 80, 570, 920, 830, "MergeConfirmHeader");
        popup.CraftingSlotsComposite = panel.Add<ItemCraftingSlotsComposite>();
        var slots = ItemCraftingSlotsView.Create(panel, 460, 189, 166, 136, 196);
        slots.TakesPresses = false;
        foreach (var partner in slots.MergeItemSlots)
            popup.m_wearers.Add(ItemCells.Wearer(partner.Object, 68, 172, 190, 56));
        MergeEffectTexts.Create(panel, 460, 340);
        popup.IsLimitedEventItem = NewWarning(panel);
        Kit.Label(panel, 60, 526, 800, 70, TextLook.Reading(30).Soft, "MergeConfirmDesc");
        popup.MergeButton = Kit.Button(panel, 220, 662, 480, 116, "MergeConfirmButton", ButtonState.CTA);
        popup.MergeButton.CostsSomething = true;
        return popup;
    }

    public void Open(ItemCraftingSlots slots)
    {
        m_craftingSlots = slots;
        CraftingSlotsComposite.Show(slots);
        IsLimitedEventItem.SetActive(Array.Exists(slots.MergeItemSlots, copy => copy?.PlayerItem.ItemDefinition.EventOnly == true));
        var partners = Array.ConvertAll(slots.MergeItemSlots, static copy => copy?.PlayerItem);
        for (var i = 0; i < m_wearers.Count; i++)
            ItemCells.ShowWearer(m_wearers[i], LoserOf(partners, i, slots.PrimaryItem?.PlayerItem));
        OpenScreen();
    }

    /// <summary>Sews, if nothing that lay on the table has gone meanwhile.</summary>
    public void OnMergePressed()
    {
        var (primary, partners) = (m_craftingSlots!.PrimaryItem, Array.ConvertAll(m_craftingSlots.MergeItemSlots, copy => copy?.PlayerItem));
        CloseScreen();
        if (primary is not null)
            PlayerInventoryManager.Instance!.MergeItems(primary.PlayerItem, partners);
    }

    protected override void AddEvents() => MergeButton.OnButtonPressed += OnMergePressed;

    protected override void RemoveEvents() => MergeButton.OnButtonPressed -= OnMergePressed;

    /// <summary>The cat that loses the piece on that place. The first piece's wearer loses nothing: it gets the merged one.</summary>
    private static string? LoserOf(PlayerItem?[] partners, int place, PlayerItem? first)
    {
        if (partners[place] is not { } piece)
            return null;
        var copies = partners.Count(partner => partner == piece);
        var names = piece == first ? new PieceClaims(piece, copies + 1).NamesButOne : new PieceClaims(piece, copies).Names;
        return names.ElementAtOrDefault(partners.Take(place).Count(partner => partner == piece));
    }

    private static SceneObject NewWarning(SceneObject panel)
    {
        var edge = Kit.Piece(panel, 60, 442, 800, 76, "pill_white");
        edge.Colour = s_party;
        Kit.Piece(edge.Object, 4, 4, 792, 68, "pill_white").Colour = s_partyPale;
        Kit.Picture(edge.Object, 14, 8, 60, 60, "ui/gift_balloons");
        Kit.Label(edge.Object, 80, 4, 690, 66, TextLook.Bold(32) with { Colour = Colour.Html("#57249C") }, "MergePartyWarning");
        return edge.Object;
    }
}

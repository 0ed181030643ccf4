/*
 * Builds and refreshes the row for an outfit that can be sewn: a cat dressed in it, a window with
 * the owned count for each required piece, and a button. ItemFanUIManager creates a row once
 * IsKnown admits the outfit and calls UpdateUI whenever it refreshes the list. UpdateUI counts the
 * pieces, shows or hides the row and sets the button. A press goes back to the manager, which
 * decides whether to ask first.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>An outfit to sew, with the pieces it takes.</summary>
public sealed class ItemFanCraftUI : Component
{
    private static readonly Colour s_unownedTextColour = Colour.Html("#C42B4E");

    /// <summary>Tint for outfits from parties, multiplied with the card's own colour.</summary>
    private static readonly Colour s_party = new(0.95f, 0.95f, 1.2f);

    /// <summary>
    /// In the order of RequiredItemIDs; UpdateCraftValues relies on both having the same indices.
    /// </summary>
    private readonly List<(ItemPicture Picture, GameText Count)> m_requirements = [];
    private ItemFanUIManager m_itemFanUIManager = null!;
    private CatVisualSetupUI m_cat = null!;
    private GameText m_nameText = null!;

    public UberButton CraftButton { get; private set; } = null!;

    public ItemFanDefinition ItemDefinition { get; private set; } = null!;

    /// <summary>
    /// True while at least one copy of each required piece is owned, as counted by the last
    /// UpdateUI. The manager also sorts the rows by it.
    /// </summary>
    public bool CanCraft { get; private set; }

    public static ItemFanCraftUI Create(SceneObject list, ItemFanDefinition definition, ItemFanUIManager manager)
    {
        var card = Kit.Card(list, 0, 0, 1032, 232);
        // Inactive before the component is added, because OnEnable needs CraftButton, which is
        // only set further down.
        card.SetActive(false);
        var row = card.Add<ItemFanCraftUI>();
        (row.m_itemFanUIManager, row.ItemDefinition) = (manager, definition);
        if (definition.EventOnly)
            card.Get<Image>()!.Colour = s_party;
        row.m_cat = ItemFanUI.AddCat(card, 196, 172);
        row.m_nameText = Kit.Label(card, 208, 16, 530, 56, TextLook.Bold(38), alignment: Alignment.MiddleLeft);
        for (var i = 0; i < definition.RequiredItemIDs.Count; i++)
        {
            // Windows start 130 apart: four of them end at 598 + 118 = 716, short of the button at
            // 752.
            var window = Kit.Piece(card, 208 + 130 * i, 76, 118, 134, "card_window").Object;
            row.m_requirements.Add((
                ItemPicture.Add(window, 59, 48, 78, definition.RequiredItemIDs[i]),
                Kit.Label(window, 4, 92, 110, 38, TextLook.Bold(30))));
        }
        row.CraftButton = Kit.Button(card, 752, 62, 256, 104, "SetSewButton", ButtonState.CTA);
        row.CraftButton.CostsSomething = true;
        SoftMaskable.AddTo(card);
        return row;
    }

    /// <summary>Outfits from parties are a secret until one of their pieces is found.</summary>
    public static bool IsKnown(ItemFanDefinition definition) => definition.EventOnly
        ? definition.RequiredItemIDs.Exists(PlayerInventoryManager.Instance!.OwnsItemID)
        : WorldProgressionManager.Instance?.GetMainModeWorldProgression() >= definition.UnlockProgressionLevel;

    public void UpdateUI()
    {
        // Has to come before the button state below, which reads CanCraft.
        UpdateCraftValues();
        Object.SetActive(IsKnown(ItemDefinition));
        m_nameText.Text = LocalizationUtil.GetNameLocalization(ItemDefinition.ID);
        // A hidden row is not dressed; the next UpdateUI that shows it catches up.
        if (Object.ActiveSelf)
            ItemFanUI.Dress(m_cat, m_itemFanUIManager.CurrentFanGenerator, ItemDefinition);
        CraftButton.SetButtonState(CanCraft ? ButtonState.CTA : ButtonState.Disabled);
    }

    protected override void OnEnable() => CraftButton.OnButtonPressed += OnEquipButtonPressed;

    protected override void OnDisable() => CraftButton.OnButtonPressed -= OnEquipButtonPressed;

    private void UpdateCraftValues()
    {
        CanCraft = true;
        for (var i = 0; i < m_requirements.Count; i++)
        {
            var owned = 0;
            // Copies of all star levels count: two without stars and one with two stars make 3. No
            // entry at all leaves 0.
            foreach (var entry in PlayerInventoryManager.Instance!.GetAllStarLevelItemsOfID(ItemDefinition.RequiredItemIDs[i]) ?? [])
                owned += entry.Count;
            var (picture, count) = m_requirements[i];
            count.Text = UtilStringFormator.ValueDivider($"{owned}", "1", false);
            count.Colour = owned < 1 ? s_unownedTextColour : KitColours.Gain;
            picture.Image.Colour = Colour.White with { A = owned < 1 ? 0.4f : 1 };
            // One missing piece turns this false, and later pieces cannot turn it back.
            CanCraft &= owned > 0;
        }
    }

    private void OnEquipButtonPressed() => m_itemFanUIManager.CraftItem(ItemDefinition);
}

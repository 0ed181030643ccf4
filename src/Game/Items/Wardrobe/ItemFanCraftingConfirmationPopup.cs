/*
 * Shows up to four pieces that sewing an outfit would use up, each with a cat that wears it, and
 * sews only after a press on the button. ItemFanUIManager calls Open when one of the pieces has
 * stars or is worn. Open keeps the definition for OnCraftPressed, which closes the popup and hands
 * the job to FanInventoryManager.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Asks before a piece goes into an outfit that has stars or that somebody wears.</summary>
public sealed class ItemFanCraftingConfirmationPopup : NestedPopup
{
    private const int c_pieces = 4;

    private readonly List<(ItemSmallUI Card, GameText Wearer)> m_pieces = [];
    /// <summary>
    /// Null until the first Open, which has to come before any press.
    /// </summary>
    private ItemFanDefinition? m_definition;

    public UberButton CraftButton { get; private set; } = null!;

    public static ItemFanCraftingConfirmationPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<ItemFanCraftingConfirmationPopup>(canvas, 80, 620, 920, 640, "MergeConfirmHeader");
        popup.SubHeaderText = Kit.Label(panel, 60, 92, 800, 60, TextLook.Bold(TextLook.Number));
        for (var i = 0; i < c_pieces; i++)
        {
            // Cards are 192 wide and 208 apart, so 16 stays free between them; 148 is the middle
            // of the first one, 52 + 96.
            var card = ItemSmallUI.Create(panel, 52 + 208 * i, 176, 192);
            card.TakesPresses = false;
            popup.m_pieces.Add((card, ItemCells.Wearer(panel, 148 + 208 * i, 416, 200, 56)));
        }
        popup.CraftButton = Kit.Button(panel, 220, 472, 480, 116, "MergeConfirmButton", ButtonState.CTA);
        popup.CraftButton.CostsSomething = true;
        return popup;
    }

    /// <param name="pieces">The copies that would be used up.</param>
    public void Open(ItemFanDefinition definition, List<PlayerItem> pieces)
    {
        m_definition = definition;
        SetSubHeader(LocalizationUtil.GetNameLocalizationID(definition.ID));
        // Goes through all cards, not just the pieces, so that those left from an earlier Open are
        // hidden.
        for (var i = 0; i < c_pieces; i++)
        {
            var (card, wearer) = m_pieces[i];
            card.Object.SetActive(i < pieces.Count);
            ItemCells.ShowWearer(wearer, i < pieces.Count ? new PieceClaims(pieces[i], 1).Names.FirstOrDefault() : null);
            if (i < pieces.Count)
                card.Populate(new ItemCraftingUIManager.UniquePlayerItem(pieces[i]), null, false);
        }
        OpenScreen();
    }

    protected override void AddEvents() => CraftButton.OnButtonPressed += OnCraftPressed;

    protected override void RemoveEvents() => CraftButton.OnButtonPressed -= OnCraftPressed;

    private void OnCraftPressed()
    {
        CloseScreen();
        // Passes on only the definition, not the list of pieces that was shown.
        FanInventoryManager.Instance!.CraftItem(m_definition!);
    }
}

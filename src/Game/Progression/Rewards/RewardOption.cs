using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>One of the pieces to choose from: on a cat, with what it does.</summary>
internal sealed class RewardOption : Component
{
    private CatVisualSetupUI m_cat = null!;
    private GameText m_itemName = null!;
    private GameText m_itemDescription = null!;
    private GameText m_ownedText = null!;
    private GameText m_starLevelText = null!;

    public UberButton ClaimButton { get; private set; } = null!;

    public static RewardOption Create(SceneObject panel, float x, float y)
    {
        var card = Kit.Card(panel, x, y, 456, 950);
        var option = card.Add<RewardOption>();
        var window = Kit.Piece(card, 16, 16, 424, 420, "card_window").Object;
        Kit.Glow(window, 22, 20, 380, 380);
        option.m_cat = ScreenCats.Seat(window, 212, 392, 380 * ScreenCats.WidthOfHeight);
        option.m_cat.Get<CatDrawing>()!.DrawsAhead = true;
        option.m_starLevelText = Kit.Label(window, 20, 8, 384, 48, TextLook.Bold(36));
        option.m_itemName = Kit.Label(card, 20, 452, 416, 64, TextLook.Bold(TextLook.Number));
        Kit.Label(card, 20, 528, 416, 46, TextLook.Reading(30).Soft, LocalizationIDs.EquippedBonus);
        option.m_itemDescription = Kit.Label(card, 20, 580, 416, 96, TextLook.Bold(36));
        option.m_ownedText = Kit.Label(card, 20, 684, 416, 46, TextLook.Reading(30).Soft);
        option.ClaimButton = Kit.Button(card, 24, 792, 408, 128, "Claim", ButtonState.CTA);
        Kit.Badges(option.ClaimButton);
        return option;
    }

    public void Show(ItemDefinition item)
    {
        LocalizationUtil.SetText(m_itemName, LocalizationUtil.GetNameLocalizationID(item.ID));
        m_cat.SetCatStyle(generator: null, forceBaseCat: true);
        m_cat.ResetItems();
        m_cat.SetCatItem(item);
        ItemTexts.WriteStars(m_starLevelText, item.StartingStarLevel);
        m_itemDescription.Text =
            ItemTexts.Effect(item, item.StartingStarLevel, isForFriend: false, m_itemDescription.Colour);
        var owned = PlayerInventoryManager.Instance?.GetAllStarLevelItemsOfID(item.ID) is [var first, ..] ? first.Count : 0;
        LocalizationUtil.SetText(m_ownedText, "Owned", UtilStringFormator.FormatNumber(owned));
        ClaimButton.UINotificationHandler!.ToggleNotificationType(UINotificationType.New, owned == 0);
    }
}

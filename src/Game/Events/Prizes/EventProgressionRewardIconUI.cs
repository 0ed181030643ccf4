/*
 * Draws one prize on a party's track and handles presses on it. The same icon can show a piece of
 * clothing or a currency: SetItemIcon and SetCurrencyType each clear what the other has written,
 * and m_item records which of them applies. ShowState then colours the prize by whether it is
 * reached and claimed. A press raises OnItemPressed for a piece and opens the subscriptions in the
 * shop for a currency.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>One prize on the track of a party: a piece of clothing or some currency.</summary>
public sealed class EventProgressionRewardIconUI : Component
{
    /// <summary>
    /// Serves as the text size of the stars and as the height kept free for them on bonus prizes.
    /// </summary>
    private const int c_starSize = 26;
    private const float c_largeBag = 1.25f;
    private const float c_lip = 6;

    private static readonly Colour s_won = Colour.Html("#FFD45E");

    /// <summary>
    /// Null while a currency is shown; RefreshButton and OnPressed decide by this.
    /// </summary>
    private ItemDefinition? m_item;
    private bool m_isBonus;
    private int m_starLevel;
    private Image m_lip = null!;
    private Image m_face = null!;
    /// <summary>
    /// Kept along with the lip's colour so that ShowState can go back to it when a prize isn't
    /// reached.
    /// </summary>
    private Colour m_ownFace;
    private Colour m_ownLip;
    private SceneObject m_glow = null!;
    private ItemPicture m_picture = null!;
    private Image m_currency = null!;
    private GameText m_amount = null!;
    private GameText m_stars = null!;
    private UberButton m_button = null!;

    /// <summary>The dark cover of a prize that was claimed or not reached.</summary>
    public SceneObject Darkenator { get; private set; } = null!;

    /// <summary>Raised by the press on a piece, with its star level.</summary>
    public event Action<ItemDefinition, int>? OnItemPressed;

    public static EventProgressionRewardIconUI Create(
        SceneObject parent, float centreX, float y, float width, float height, bool isBonus)
    {
        var button = Kit.PictureButton(parent, centreX - width / 2, y, width, height, isBonus ? "Bonus" : "Prize");
        var icon = button.Object.Add<EventProgressionRewardIconUI>();
        (icon.m_button, icon.m_isBonus) = (button, isBonus);
        icon.Build(button.ScaleParent!, width, height, isBonus);
        return icon;
    }

    public void SetItemIcon(ItemDefinition item, int starLevel)
    {
        (m_item, m_starLevel) = (item, starLevel);
        // Has to follow the assignment of m_item, which it reads.
        RefreshButton();
        m_picture.Show(item.ID);
        m_currency.Object.SetActive(false);
        m_amount.Text = "";
        ItemTexts.WriteStars(m_stars, starLevel);
    }

    /// <summary>Shows some currency; how many coins a bag holds isn't known before it is opened.</summary>
    public void SetCurrencyType(RewardDefinition reward)
    {
        // Cleared before RefreshButton, or the icon would still be pressed as a piece of clothing.
        m_item = null;
        RefreshButton();
        m_picture.Show(null);
        m_stars.Text = "";
        var type = reward.GetPrimaryType();
        m_currency.Object.SetActive(true);
        var (isBag, size) = (type == CurrencyType.SoftSubNodeValue, m_currency.Rect.Size.X);
        // A bag has no amount below it and is centred on the face; other currencies sit near the
        // top to leave room for the number. On a main prize 150 high the icon measures 102, so a
        // bag starts at (150 - 6 - 102) / 2 = 21 and the others at 2.
        m_currency.Rect.PlaceFromTop((Rect.Size.X - size) / 2, isBag ? (Rect.Size.Y - c_lip - size) / 2 : 2, size, size);
        // Set in both cases, since the icon may have shown a bag before.
        m_currency.Transform.LocalScale = new Vector2(isBag ? c_largeBag : 1);
        m_currency.Sprite = UICurrencyValue.GetSprite(type, m_currency.Rect.Size.X);
        m_amount.Colour = ColourManager.GetCurrencyTextColour(type);
        m_amount.Text = type == CurrencyType.SoftSubNodeValue
            ? ""
            : UtilStringFormator.FormatNumber(reward.GetPrimaryCurrencyValue(realValue: false));
    }

    /// <summary>
    /// The glow marks a prize that is reached but still to be claimed. A claimed prize is always
    /// darkened; one not yet reached is darkened only if isDarkUntilReached is set and otherwise
    /// keeps its own colours.
    /// </summary>
    public void ShowState(bool isReached, bool isClaimed, bool isDarkUntilReached)
    {
        m_face.Colour = isReached ? s_won : m_ownFace;
        m_lip.Colour = isReached ? ColourManager.GetYellows(3) : m_ownLip;
        m_glow.SetActive(isReached && !isClaimed);
        Darkenator.SetActive(isClaimed || (isDarkUntilReached && !isReached));
    }

    protected override void OnEnable()
    {
        m_button.OnButtonPressed += OnPressed;
        // Repeated here because attaching a handler to OnItemPressed, or a change of
        // ClubCard.IsOffered, doesn't refresh the button by itself.
        RefreshButton();
    }

    protected override void OnDisable() => m_button.OnButtonPressed -= OnPressed;

    private void OnPressed()
    {
        // Without an item the press leads to the shop; RefreshButton enables that for the bonus
        // row alone.
        if (m_item is not null)
            OnItemPressed?.Invoke(m_item, m_starLevel);
        else
            StoreScreen.Instance?.StorePopup.GoToSubs();
    }

    /// <summary>Pieces are explained; the currencies of the bonus row lead to the shop's Club Card, once it is there.</summary>
    private void RefreshButton() =>
        m_button.ToggleButtonComponent(m_item is not null ? OnItemPressed is not null : m_isBonus && ClubCard.IsOffered);

    private void Build(SceneObject look, float width, float height, bool isBonus)
    {
        (m_ownFace, m_ownLip) = isBonus
            ? (Colour.Html("#E9DCFF"), Colour.Html("#B58FE6"))
            : (Colour.Html("#FFFBF3"), Colour.Html("#E9B98C"));
        m_lip = PartyLook.Shape(look, 0, 0, width, height, m_ownLip);
        // Is c_lip lower than the piece behind it, which shows below as the lip.
        m_face = PartyLook.Shape(look, 0, 0, width, height - c_lip, m_ownFace);
        m_glow = Kit.Area(look, 0, 0, width, height - c_lip, "Glow");
        Kit.Glow(m_glow, 8, 0, width - 16, height - c_lip, Colour.White with { A = 0.7f });

        // Height left above the lip and, on a bonus, above the stars: of 150, a main prize keeps
        // 144 and a bonus 118.
        var room = height - c_lip - (isBonus ? c_starSize : 0);
        m_picture = ItemPicture.Add(look, width / 2, 4 + (room - 8) / 2, 10);
        // Bonuses have less room, but their stars below them.
        var margin = isBonus ? 8 : room * 0.14f;
        // Replaces the place given by Add. At a height of 150 the picture gets about 104 in both
        // rows: 144 less twice 20.16, or 118 less twice 8 plus 2.
        m_picture.Rect.PlaceFromTop(width * 0.12f, margin, width * 0.76f, room - 2 * margin + (isBonus ? 2 : 0));
        // The room is the tighter limit for bonuses less than 100 high: at 60 it is 28, against
        // 40.8.
        var size = Math.Min(room, height * 0.68f);
        m_currency = Kit.Icon(look, width / 2, size / 2 + 2, size, "currency_Premium");
        m_currency.Object.SetActive(false);
        m_amount = Kit.CentredLine(look, width / 2, height - 13, width - 12, TextLook.Bold(30));
        // Shares the bottom line with m_amount; the two setters see to it that one of them is
        // empty.
        m_stars = Kit.CentredLine(look, width / 2, height - 14, width - 12, TextLook.Bold(c_starSize));
        // Added last so that it covers the other pieces.
        Darkenator = PartyLook.Shape(look, 0, 0, width, height, KitColours.Ink with { A = 0.42f }).Object;
        Darkenator.SetActive(false);
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A friend, who can get a gift a day.</summary>
internal sealed class FriendRow : SocialRow
{
    private static readonly Colour s_crossGround = Colour.Html("#F4CDA2");
    private static readonly Colour s_cross = Colour.Html("#A0646A");

    private CatPortrait m_portrait = null!;
    private GameText m_name = null!;
    private GameText m_trophies = null!;
    private UberButton m_card = null!;
    private UberButton m_gift = null!;
    private UberButton m_remove = null!;
    private GamePublicUserStorage? m_shown;
    private long m_friend;

    public void Show(long friend, SocialScreen screen)
    {
        if (m_friend != friend)
            m_shown = null;
        m_friend = friend;
        Show(screen);
    }

    public override void Refresh()
    {
        var friends = SocialManager.Instance;
        var card = friends.Cards.Of(m_friend);
        // Only after a change, because dressing a cat is the expensive part of a row.
        if (card is null || card != m_shown)
            m_portrait.Show(cat => ClubCats.Dress(cat, card), (int)(SavedClubs.NumberOf(m_friend) % 5));
        m_shown = card;
        m_name.Text = friends.Cards.NameOf(m_friend);
        if (SavedClubs.IsElsewhere(m_friend))
            LocalizationUtil.SetText(m_trophies, "SocialOtherClub");
        else if (card is null)
            m_trophies.Text = "";
        else
            LocalizationUtil.SetText(m_trophies, "FriendDistrict", UtilStringFormator.FormatNumber(card.WorldProgression));
        OfferGift(friends.Gifts);
    }

    /// <summary>Offers the gift, or says why not and for how long.</summary>
    public void OfferGift(SocialGiftManager gifts)
    {
        var isSent = gifts.IsSentTo(m_friend);
        var isHere = Post.IsOpen && !SavedClubs.IsElsewhere(m_friend);
        var canSend = gifts.CanSendTo(m_friend);
        var state = canSend ? ButtonState.CTA : ButtonState.Disabled;
        if (m_gift.ButtonState != state)
            m_gift.SetButtonState(state);
        m_gift.SetText(isSent ? "GiftSentShort" : "SendGift");
        m_gift.SetSecondaryTextDirectly(
            canSend || !isHere ? "" : UtilStringFormator.FormatTime(ClubClock.SecondsToNextDay, m_gift.SecondaryText!.Colour));
        m_gift.ToggleCostParent(canSend);
    }

    protected override void Build()
    {
        m_card = Kit.PictureButton(Body, 0, 0, 630, 160, "Card");
        var look = m_card.ScaleParent!;
        m_portrait = CatPortrait.Add(look, 14, 11, 140);
        CatImage.Add(m_portrait.Cat);
        m_name = Kit.Line(look, 176, 74, 450, TextLook.Bold(40));
        m_trophies = Kit.Line(look, 176, 120, 450, TextLook.Reading(31).Soft);
        m_gift = Kit.Button(Body, 640, 8, 264, 148, "SendGift", ButtonState.CTA);
        m_gift.PrimaryText!.MaxSize = 34;
        m_gift.SetCostCurrency(CurrencyType.SocialGift);
        m_gift.SetCost(1, shouldUseClickerNumber: false);
        m_remove = Kit.PictureButton(Body, 928, 48, 64, 64, "Remove");
        Kit.Explain(m_remove, "FriendRemove");
        Kit.Picture(m_remove.ScaleParent!, 0, 0, 64, 64, "fx/dot").Colour = s_crossGround;
        Kit.Icon(m_remove.ScaleParent!, 32, 32, 38, "icon_cross").Colour = s_cross;
    }

    protected override void OnEnable()
    {
        m_card.OnButtonPressed += OpenCard;
        m_gift.OnButtonPressed += SendGift;
        m_remove.OnButtonPressed += Remove;
    }

    protected override void OnDisable()
    {
        m_card.OnButtonPressed -= OpenCard;
        m_gift.OnButtonPressed -= SendGift;
        m_remove.OnButtonPressed -= Remove;
    }

    private void OpenCard() => PlayerInfoScreen.OpenPlayerInfo(m_friend);

    private void SendGift() => Screen.SendGift(m_friend, m_gift);

    private void Remove() => Screen.FriendRemovePopup.Open(m_friend);
}

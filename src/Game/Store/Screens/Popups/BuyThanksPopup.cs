/*
 * Celebrates a bought pack and claims it when the player leaves, by the button or by going back.
 * Open starts Celebrate, which fills the popup and then shows it. If either step throws, the pack
 * is claimed at once without a celebration. Each of these ways ends in Unpack, which closes the
 * popup and then claims.
 */
using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Store;

/// <summary>Celebrates a purchase, then pays out its goods. Until then they are pending rewards, so that nothing can be lost.</summary>
internal sealed class BuyThanksPopup : NestedPopup
{
    private Celebration m_celebration = null!;
    private CatVisualSetupUI m_ownCat = null!;
    private CatVisualSetupUI m_friend = null!;
    private SceneObject m_shopkeeper = null!;
    private SceneObject m_goods = null!;
    private ItemPicture m_item = null!;
    /// <summary>
    /// Has to be set before the sequence starts, because both Fill and the claim after a failure
    /// read it.
    /// </summary>
    private IAPDefinition m_pack = null!;

    public static BuyThanksPopup Create(SceneObject canvas)
    {
        var celebration = Celebration.Create(canvas, "IAP_Success", "IAP_Claim");
        var popup = CreateFor<BuyThanksPopup>(celebration.Object);
        popup.m_celebration = celebration;
        popup.Build(celebration.Subject);
        return popup;
    }

    public void Open(IAPDefinition pack, string picture, string? itemID, ItemFanDefinition? outfit)
    {
        m_pack = pack;
        // An exception in a sequence ends only the sequence, not the code that called this.
        StartSequence(Celebrate(picture, itemID, outfit));
    }

    public override bool BackButtonPressed()
    {
        // Going back does the same as the button, so that leaving this way also pays out.
        Claim();
        return true;
    }

    protected override void AddEvents() => m_celebration.Button.OnButtonPressed += Claim;

    protected override void RemoveEvents() => m_celebration.Button.OnButtonPressed -= Claim;

    private void Claim()
    {
        // Once the popup is closed, a further press does nothing, so one purchase isn't claimed
        // twice.
        if (IsOpen())
            Unpack();
    }

    private void Unpack()
    {
        CloseScreen();
        IAPManager.Claim(m_pack);
    }

    private IEnumerator Celebrate(string picture, string? itemID, ItemFanDefinition? outfit)
    {
        var isShown = false;
        try
        {
            Fill(picture, itemID, outfit);
            OpenScreen();
            // From here on the player can claim. An exception from the sound below therefore
            // leaves the popup open instead of claiming behind the player's back.
            isShown = true;
            AudioManager.PlaySting(Stings.Prize);
            yield break;
        }
        finally
        {
            // This block runs after a normal end too, so the flag is needed: without it, the popup
            // would close and claim as soon as it had opened.
            if (!isShown)
                Unpack();
        }
    }

    private void Fill(string picture, string? itemID, ItemFanDefinition? outfit)
    {
        // If the reward is unknown, its first use below throws, and Celebrate answers that by
        // claiming without a celebration.
        var reward = App.DefinitionManager.GetRewardByID(m_pack.RewardId)!;
        m_ownCat.ShowDressed(null);
        // The player's cat has one companion: the hired cat, else a guest in the bought outfit,
        // else the shopkeeper. A hired cat goes before an outfit if a purchase has both.
        var hasFriend = reward.IsFanReward || outfit is not null;
        m_shopkeeper.SetActive(!hasFriend);
        m_friend.Object.SetActive(hasFriend);
        if (reward.IsFanReward)
            ShopParts.ShowFriend(m_friend, reward);
        else if (outfit is not null)
            m_friend.ShowGuest(outfit);
        m_item.Object.SetActive(itemID is not null);
        m_item.Show(itemID);
        // The plain picture is only for packs with neither a piece of clothing nor a friend, as it
        // would stand in their place.
        m_goods.SetActive(itemID is null && !hasFriend);
        PopupGoods.Show(m_goods, picture, 440);
        m_celebration.Name.Text = ShopParts.GoodsInOneLine(ShopParts.Goods(reward, OfferTexts.MultiplierOf(m_pack)), "   ");
        LocalizationUtil.SetText(m_celebration.Sentence, "IAP_Thanks");
    }

    private void Build(SceneObject subject)
    {
        m_ownCat = ScreenCats.Seat(subject, 210, 620, 500 * ScreenCats.WidthOfHeight, CatClips.Joy);
        m_friend = ScreenCats.Seat(subject, 600, 620, 540 * ScreenCats.WidthOfHeight, CatClips.Joy);
        m_shopkeeper = Shopkeeper.Seat(subject, 736, 620, 400).Object;
        m_goods = Kit.Area(subject, 260, 236, 440, 440, "Goods");
        m_celebration.Name.Rect.PlaceFromTop(60, 1150, 960, 130);
        m_celebration.Name.MaxSize = 104;
        m_item = ItemPicture.Add(subject, 480, 430, 330);
    }
}

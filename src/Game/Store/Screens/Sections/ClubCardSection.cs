/*
 * Draws one card with two faces: an offer with its price for those who aren't members, and the
 * daily gems for members. Build makes the widgets of both faces, and Refresh shows the ones that
 * fit and writes their values. Refresh runs when the section is enabled, after collecting, and
 * when OnUpdate sees that CanCollect has changed. Buying goes through Checkout, collecting
 * straight to ClubCard.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>The Club Card: what it brings, and for members the gems of the day.</summary>
internal sealed class ClubCardSection : ShopSection
{
    private UberButton m_buyButton = null!;
    private UberButton m_collectButton = null!;
    private GameText m_title = null!;
    private GameText m_days = null!;
    private GameText m_rightAway = null!;
    private GameText m_daysLeft = null!;
    /// <summary>
    /// What the card last showed. OnUpdate compares it with the current value, so that the card is
    /// redrawn on a change and not in every frame.
    /// </summary>
    private bool m_canCollect;

    public override bool IsOpen => ClubCard.IsOffered;

    public override void Refresh()
    {
        LocalizationUtil.SetText(m_title, "SubscriptionHeader");
        LocalizationUtil.SetText(m_days, "SubsMonthly", ClubCard.Days);
        // Comes after both texts are set, because the place of the days depends on how wide the
        // title is in the current language.
        Kit.PutBehind(m_days, m_title, 20);

        var isMember = ClubCard.IsMember;
        m_buyButton.Object.SetActive(!isMember);
        m_collectButton.Object.SetActive(isMember);
        m_rightAway.Object.SetActive(!isMember);
        // The label lies on a pill, so its parent is switched. Hiding the label alone would leave
        // an empty pill.
        m_daysLeft.Object.Parent!.SetActive(isMember);
        // Without a product the button keeps its old text, and Buy does nothing.
        if (ClubCard.Product is { } product)
            ShopParts.SetStamps(m_buyButton, StoreSales.PriceOf(product));
        LocalizationUtil.SetText(m_daysLeft, "XdaysOfRewards", UtilStringFormator.FormatNumber(ClubCard.DaysLeft));
        m_canCollect = ClubCard.CanCollect;
        m_collectButton.SetText(m_canCollect ? "SubscriptionCollect" : "SubscriptionTomorrow");
        // A member who has collected already sees a disabled button that speaks of tomorrow,
        // without an amount.
        m_collectButton.SetButtonState(m_canCollect ? ButtonState.CTA : ButtonState.Disabled);
        if (m_canCollect)
            m_collectButton.SetCost(Amount(ClubCard.DailyReward), showParent: true);
        else
            m_collectButton.HideCost();
    }

    protected override void OnEnable()
    {
        m_buyButton.OnButtonPressed += Buy;
        m_collectButton.OnButtonPressed += Collect;
        // Catches up with whatever changed while the section was disabled and OnUpdate didn't run.
        Refresh();
    }

    protected override void OnDisable()
    {
        m_buyButton.OnButtonPressed -= Buy;
        m_collectButton.OnButtonPressed -= Collect;
    }

    /// <summary>The club's time may become known, or a day begin, while the player looks.</summary>
    protected override void OnUpdate()
    {
        if (m_canCollect != ClubCard.CanCollect)
            Refresh();
    }

    protected override void Build()
    {
        Height = 430;
        var card = Kit.Scene(Object, 0, 0, ShopParts.Width, 424, Colour.Html("#A77BF3"), Colour.Html("#7A4FD0"));
        Kit.Rays(card, 210, 200, 1500, Colour.White with { A = 0.14f });
        Kit.Icon(Object, 210, 178, 330, "icon_club_card");
        var white = TextLook.White(56, KitColours.OnBar);
        m_title = Kit.Line(Object, 392, 76, 300, white, "SubscriptionHeader");
        m_days = Kit.Line(Object, 700, 74, 300, TextLook.Bold(32) with { Colour = Colour.Html("#FFE3B0") }, "SubsMonthly");

        // Null if there is no product or its reward is unknown. The gems then read 0, and the
        // tickets show only their icon.
        var welcome = App.DefinitionManager.GetRewardByID(ClubCard.Product?.RewardId);
        AddBenefit(0, "SubsBenefit01", Amount(ClubCard.DailyReward));
        AddBenefit(1, "SubsBenefit02");
        AddBenefit(2, "SubsBenefit03", $"{RichTextIconFormatter.FormatCurrencyIcon(CurrencyType.AdTicket)}{welcome?.AdTicketCurrencyValue}");
        m_rightAway = Kit.Label(Object, 30, 318, 340, 60, new TextLook(32, Colour.White));
        LocalizationUtil.SetText(m_rightAway, "RewardsGetXNow", Amount(welcome));
        var left = Kit.Piece(Object, 66, 322, 270, 64, "pill_light").Object;
        m_daysLeft = Kit.Label(left, 12, 0, 246, 60, TextLook.Bold(32));
        m_buyButton = Kit.Button(Object, 392, 282, 584, 122, "BuyNow", ButtonState.CTA);
        // Takes the same place as the buy button, which works because Refresh activates only one
        // of the two.
        m_collectButton = Kit.Button(Object, 392, 282, 584, 122, "SubscriptionCollect", ButtonState.CTA);
    }

    private static string Amount(RewardDefinition? reward) =>
        $"{RichTextIconFormatter.FormatCurrencyIcon(CurrencyType.Premium)}{UtilStringFormator.FormatNumber(reward?.PremiumCurrencyValue ?? 0)}";

    private static void Buy()
    {
        if (ClubCard.Product is { } product)
            Checkout.Ask(product, "icon_club_card");
    }

    private void AddBenefit(int line, string key, string amount = "")
    {
        Kit.Icon(Object, 416, 122 + 56 * line, 44, "icon_check");
        var text = Kit.Label(Object, 452, 96 + 56 * line, 540, 50, new TextLook(32, Colour.White), alignment: Alignment.MiddleLeft);
        LocalizationUtil.SetText(text, key, amount);
    }

    private void Collect()
    {
        ClubCard.Collect();
        // Redraws at once, whether or not the collecting succeeded, so the button shows the state
        // ClubCard is in now.
        Refresh();
    }
}

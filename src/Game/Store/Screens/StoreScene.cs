/*
 * Assembles the shop's screen from a hidden page, popup canvases and a queue of sections. Build
 * creates the screen first, since the later steps hand their parts to it. AddPage stacks the page
 * from back to front and creates the StorePopup, which AddSections then fills with functions that
 * build sections. These run later: StoreScreen has one built per frame once loading is over, and
 * the rest when the shop is shown.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Builds the corner shop: its wall, its long page and the popups of purchases.</summary>
public sealed class StoreScene : SceneBuilder
{
    /// <summary>
    /// Reaches 124 below the sheet's upper edge at 776. The wall scrolls at half the page's speed,
    /// so its lower end stays behind the sheet: after 200 the wall ends at 800 and the sheet begins
    /// at 576.
    /// </summary>
    private const float c_wallHeight = 900;
    private const float c_pageHeight = 1734;

    protected override void Build(SceneObject root)
    {
        var screen = root.AddScreen<StoreScreen>(SceneName.Store);
        screen.IsPermanent = true;
        screen.PageTab = BottomBarButtonType.StoreTab;
        var canvas = Kit.Canvas(root, CanvasOrder.Sheet);
        var page = Kit.Fill(canvas, "Shop");
        // Switched off before it is filled, because components such as StampCard and StorePopup
        // use references in OnEnable that are only set after they have been added.
        page.SetActive(false);
        screen.Page = new TabSheet(page, BottomBarButtonType.StoreTab);
        AddPage(page, screen);

        var popups = Kit.Canvas(root, CanvasOrder.Popup);
        screen.FriendBundle = FriendBundlePopup.Create(popups);
        // Above the offers, which use these popups and stay open below them.
        var till = Kit.Canvas(root, CanvasOrder.Popup + 10);
        screen.BuyConfirm = BuyConfirmPopup.Create(till);
        screen.BuyFailed = BuyFailedPopup.Create(till);
        screen.BuyThanks = BuyThanksPopup.Create(till);
        // Must follow AddPage, which sets StorePopup. The one celebration popup is shared by two
        // sections.
        AddSections(screen.StorePopup, ProgressionRewardCelebrationPopup.Create(popups));
        // Sits on the canvas rather than on the page, so switching the page off doesn't switch
        // this off too.
        canvas.Add<OfferWatch>();
        OfferSideButtons.Create(Kit.Canvas(root, CanvasOrder.SideButtons));
    }

    private static void AddPage(SceneObject page, StoreScreen screen)
    {
        var ground = Kit.Fill(page, "Ground").Add<Image>();
        ground.Colour = KitColours.Cream;
        var wall = Kit.Area(page, 0, 0, Canvas.Width, c_wallHeight, "Stage");
        ShopWall.Build(wall, c_wallHeight);
        Kit.Line(wall, 44, 352, 560, TextLook.White(84, KitColours.OnHeader), "StoreHeader");
        screen.ShopkeeperCat = Shopkeeper.Seat(wall, 812, 818, 520);
        StampCard.Create(wall);
        ShopCharms.Create(wall);

        var view = Kit.List(page, 0, 0, Canvas.Width, c_pageHeight);
        var popup = screen.StorePopup = view.Object.Add<StorePopup>();
        popup.ScrollView = view;
        popup.Wall = wall;
        var content = view.Content.Object;
        // The 776 must match the sheet's top in StorePopup. The height of 1000 only holds until
        // StorePopup arranges its sections and sizes the sheet to them.
        popup.Sheet = Kit.Sheet(content, 776, 1000).Rect;
        AddFade(page);
        ShopTop.Create(page);
    }

    /// <summary>
    /// The order here is the order down the page. StorePopup finds the sections it scrolls to by
    /// type and throws if one is absent, so removing a section means checking GoTo, GoToSubs and
    /// ScrollToGacha as well.
    /// </summary>
    private static void AddSections(StorePopup popup, ProgressionRewardCelebrationPopup celebration)
    {
        popup.Add(ShopSection.Create<LimitedTimeEventBoostUIManager>);
        popup.Add(ShopSection.Create<OfferSection>);
        popup.Add(page =>
        {
            var outfits = ShopSection.Create<OutfitSection>(page);
            outfits.Pieces.Celebration = celebration;
            return outfits;
        });
        popup.Add(ShopSection.Create<GachaUI>);
        popup.Add(page =>
        {
            var outfits = ShopSection.Create<MemberSection>(page);
            outfits.Pieces.Celebration = celebration;
            return outfits;
        });
        popup.Add(ShopSection.Create<CoinSection>);
        popup.Add(ShopSection.Create<PartyCoinSection>);
        popup.Add(ShopSection.Create<MilkSection>);
        popup.Add(ShopSection.Create<SeedSection>);
        popup.Add(ShopSection.Create<StoreBoostSkillsResetter>);
        popup.Add(ShopSection.Create<NeighbourSection>);
        popup.Add(ShopSection.Create<GemSection>);
        popup.Add(ShopSection.Create<TicketSection>);
        popup.Add(ShopSection.Create<ClubCardSection>);
    }

    private static void AddFade(SceneObject page)
    {
        // Ends at 1640 + 94 = 1734, the lower edge of the list, so it must move along with
        // c_pageHeight. It lies over the list and takes no presses, which leaves the sections
        // below it usable.
        var fade = Kit.Area(page, 0, 1640, Canvas.Width, 94, "Fade").Add<Image>();
        fade.IsRaycastTarget = false;
        var gradient = fade.Object.Add<GradientEffect>();
        gradient.From = Colour.Html("#F2C9A0") with { A = 0.45f };
        gradient.To = gradient.From with { A = 0 };
    }
}

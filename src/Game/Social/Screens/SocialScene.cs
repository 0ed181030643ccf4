using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Builds the meadow with the player's friends and the garden, and the sheet below it.</summary>
public sealed class SocialScene : SceneBuilder
{
    private const float c_listTop = 794;
    private const float c_listHeight = 920;
    private const float c_rowGap = 12;
    private const float c_listEnd = 90;

    protected override void Build(SceneObject root)
    {
        var screen = root.AddScreen<SocialScreen>(SceneName.Social);
        screen.IsPermanent = true;
        screen.PageTab = BottomBarButtonType.SocialTab;
        var popups = Kit.Canvas(root, CanvasOrder.Popup);
        screen.AddFriendPopup = AddFriendPopup.Create(popups);
        screen.FriendRemovePopup = FriendRemovePopup.Create(popups);
        screen.FriendGiftPopup = FriendGiftPopup.Create(popups);
        AddSheet(Kit.Canvas(root, CanvasOrder.Sheet), popups, screen);
    }

    private static void AddSheet(SceneObject canvas, SceneObject popups, SocialScreen screen)
    {
        var sheet = Kit.Fill(canvas, "Social");
        screen.Sheet = new TabSheet(sheet, BottomBarButtonType.SocialTab);
        // No press goes through to the kitchen.
        sheet.Add<HitArea>();
        var meadow = Kit.Picture(sheet, 0, 0, Canvas.Width, 830, "ui/garden_meadow");
        meadow.PreservesAspect = false;
        screen.Blanket = PicnicBlanket.Create(sheet);
        screen.GardenStage = GardenStage.Create(sheet);
        Kit.Sheet(sheet, 776, 1144);
        Kit.CurrencyCounter(sheet, 24, 24, 408, 76, CurrencyType.Soft);
        Kit.CurrencyCounter(sheet, 456, 24, 288, 76, CurrencyType.Premium);
        SettingsMenuButton.Create(sheet);

        var friends = Kit.Fill(sheet, "FriendsPage");
        AddFriends(friends, screen);
        var garden = Kit.Fill(sheet, "GardenPage");
        screen.GardenPage = GardenPage.Create(garden, screen.GardenStage, popups);

        var bar = Kit.Fill(sheet, "Tabs").Add<UberTabHandler>();
        bar.OnTabOpened += (_, page) => screen.ShowStage(page);
        screen.FriendsTab = Kit.Tab(bar, 28, 702, 182, 90, "SocialFriends", friends, isDefault: true);
        Kit.Badges(screen.FriendsTab);
        screen.GardenTab = Kit.Tab(bar, 218, 702, 182, 90, "SocialGarden", garden);
        Kit.Badges(screen.GardenTab);
        var reveal = sheet.Add<TutorialFeatureUnlockUIHiddenObjects>();
        reveal.FeatureID = FeatureID.SocialGarden;
        reveal.HiddenObjects.Add(screen.GardenTab.Object);
    }

    private static void AddFriends(SceneObject page, SocialScreen screen)
    {
        var gifts = Kit.CurrencyCounter(page, 850, 690, 202, 80, CurrencyType.SocialGift);
        gifts.Get<Image>()!.IsRaycastTarget = true;
        var tip = gifts.Object.Add<Tooltip>();
        tip.Title = "SendGift";
        tip.News = static () => LocalizationUtil.GetLocalization(
            "NextFreeIn", UtilStringFormator.FormatTime(ClubClock.SecondsToNextDay, KitColours.InkSoft));
        var guests = WaitingGuests.Create(page);
        var view = Kit.List(page, 0, c_listTop, Canvas.Width, c_listHeight);
        Kit.SoftEdges(view.Object);
        var grid = screen.ScrollGrid = Kit.Grid(view, 1, new Vector2(0, c_rowGap));
        (grid.PaddingLeft, grid.PaddingTop, grid.PaddingBottom) = (32, c_rowGap, c_listEnd);
        guests.Follow(grid, c_listTop);

        var templates = Kit.Area(page, 0, 0, Canvas.Width, Canvas.Height, "Templates");
        templates.SetActive(false);
        screen.OwnCodeTemplate = SocialRow.New<OwnCodeRow>(templates, 132, "card");
        screen.NextTreatTemplate = SocialRow.New<NextTreatRow>(templates, 126, "card_gold");
        screen.OfflineTemplate = SocialRow.New<OfflineRow>(templates, 126, "");
        screen.NoFriendsTemplate = SocialRow.New<NoFriendsRow>(templates, NoFriendsRow.RowHeight, "");
        screen.RequestTemplate = SocialRow.New<FriendRequestRow>(templates, 168, "card_me");
        screen.FriendTemplate = SocialRow.New<FriendRow>(templates, 168, "card");
        SoftMaskable.AddTo(templates);
    }
}

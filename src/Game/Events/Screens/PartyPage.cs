/*
 * Builds both faces of the party tab, one for a running party and one for the calm between
 * parties, and hands their parts to a LimitedTimeEventInfoUI on the page. Each face has a scene on
 * the stage and a page in the scrolling list; the street behind and the enter button belong to
 * neither. Build calls the Add methods in an order that matters, since later steps use what
 * earlier ones stored in the info component.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Events;

/// <summary>Builds the tab of the parties.</summary>
internal static class PartyPage
{
    /// <summary>From the sheet's first row to the bar below.</summary>
    public const float ListHeight = 914;

    /// <summary>
    /// The list starts 8 below the tabs, which end at 792, and with ListHeight it runs to 1714.
    /// </summary>
    private const float c_listTop = 800;

    private static readonly Colour s_lip = Colour.Html("#E0B98F");
    private static readonly Colour s_dream = Colour.Html("#4A5FA8");
    private static readonly Colour s_nextFace = Colour.Html("#FFF1DA");
    private static readonly Colour s_albumFace = Colour.Html("#F3E4FF");
    private static readonly Colour s_albumLip = Colour.Html("#B58FE6");
    private static readonly Colour s_infoFace = Colour.Html("#FFF1C4");
    private static readonly Colour s_infoLip = Colour.Html("#E0A050");

    /// <summary>
    /// The page must already hang below the LimitedTimeEventsScreen, because the canvas for the
    /// popups is put on that screen's object. There the popups lie outside the scrolling list.
    /// </summary>
    public static void Build(SceneObject stage, SceneObject page)
    {
        page.Add<TutorialLimitedTimeEventsTabCheck>();
        var info = page.Add<LimitedTimeEventInfoUI>();
        info.Street = PartyStreet.Create(stage, 800);
        info.PartyStage = Kit.Fill(stage, "Party");
        AddTitle(info, info.PartyStage);
        info.CalmStage = Kit.Fill(stage, "Calm");
        AddNap(info, info.CalmStage);

        var content = info.Content = Kit.List(page, 0, c_listTop, Canvas.Width, ListHeight).Content;
        content.SizeDelta = new(0, ListHeight);
        var popups = Kit.Canvas(page.GetInParents<LimitedTimeEventsScreen>()!.Object, CanvasOrder.Popup);
        AddParty(info, content.Object, popups);
        info.CalmPage = Kit.Fill(content.Object, "CalmPage");
        AddCalm(info, info.CalmPage);
        // AddParty has made this popup and AddCalm has filled AlbumStickers, so both must run
        // first. The handlers are attached once; a sticker added to the list later would not open
        // the popup.
        var about = info.LimitedTimeEventStickerRewardProgressionUI.StickerInfoPopup!;
        info.AlbumStickers.ForEach(sticker => sticker.OnStickerPressed += pressed => about.PopulateUI(pressed.ID, -1));

        // Stays in place while the list scrolls behind it.
        var way = info.EnterParent = Kit.Fill(page, "Enter");
        // The fade runs from 1576 to 1636, where the solid foot takes over down to 1726, past the
        // end of the list. Neither takes touches, so the list can still be dragged through them.
        var fade = Kit.Area(way, 0, 1576, Canvas.Width, 60, "Fade").Add<Image>();
        fade.IsRaycastTarget = false;
        var mist = fade.Object.Add<GradientEffect>();
        (mist.From, mist.To) = (KitColours.Cream, KitColours.Cream with { A = 0 });
        var foot = Kit.Area(way, 0, 1636, Canvas.Width, 90, "Foot").Add<Image>();
        (foot.Colour, foot.IsRaycastTarget) = (KitColours.Cream, false);
        info.EnterEventButton = Kit.Button(way, 200, 1584, 680, 126, "EnterParty", ButtonState.CTA);
        info.EnterEventButton.PrimaryText!.MaxSize = 54;
    }

    private static void AddTitle(LimitedTimeEventInfoUI info, SceneObject stage)
    {
        info.Cat = ScreenCats.Seat(stage, 802, 812, 560 * ScreenCats.WidthOfHeight, CatClips.Joy);
        var look = TextLook.White(108, KitColours.OnWorld);
        // ShowName's counterpart here is the info component: it gets an upper and a lower line,
        // 100 apart, to fill with the party's name.
        info.CurrentEventHeaderTexts = [Kit.Line(stage, 44, 412, 480, look), Kit.Line(stage, 44, 512, 480, look)];
        var plate = Kit.Piece(stage, 40, 560, 300, 72, "pill_light").Object;
        info.CurrentEventTimeRemainingText = Kit.Label(plate, 24, 0, 252, 68, TextLook.Bold(36));
        info.EventInfoButton = Kit.Button(stage, 356, 560, 132, 72);
        var face = info.EventInfoButton.ScaleParent!;
        Kit.Icon(face, 38, 32, 52, "icon_info");
        info.Arrow = Kit.Icon(face, 94, 32, 44, "icon_arrow_down");
        Kit.Explain(info.EventInfoButton, "EventsTabSpecial");
    }

    private static void AddNap(LimitedTimeEventInfoUI info, SceneObject stage)
    {
        var look = TextLook.White(92, KitColours.OnWorld);
        Kit.Label(stage, 44, 248, 480, 230, look, "NoEventHeader", Alignment.MiddleLeft).LineSpacing = 0.86f;
        var bubble = Kit.Piece(stage, 40, 500, 480, 130, "pill_light").Object;
        Kit.Label(bubble, 28, 8, 424, 110, TextLook.Bold(33), "NoEventDesc");
        // The friend is seated first, so the larger cat in front covers it where the two overlap.
        info.SleepingFriend = ScreenCats.Seat(stage, 1000, 832, 300 * ScreenCats.WidthOfHeight, CatClips.Sleep);
        info.SleepingCat = ScreenCats.Seat(stage, 776, 832, 500 * ScreenCats.WidthOfHeight, CatClips.Sleep);
        // The letters climb to the right and grow, from size 44 beside the cat to 72 at the top.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, int)>)[(926, 336, 44), (970, 290, 58), (1008, 242, 72)])
            Kit.CentredLine(stage, x, y, 100, TextLook.White(size, s_dream)).Text = "z";
    }

    private static void AddParty(LimitedTimeEventInfoUI info, SceneObject content, SceneObject popups)
    {
        var page = info.CurrentEventParent = Kit.Fill(content, "PartyPage");
        AddInfo(info, page);
        // Everything but the info panel hangs on this one parent, so it can be moved as a whole.
        // Its rows are 16 apart: prizes from 8 to 436, stickers from 452 to 642, the two small
        // cards from 658 to 774. That foot is at 1574 on the page, just above the enter button at
        // 1584.
        var below = info.Below = Kit.Fill(page, "Below");
        var itemPopup = ItemPopup.Create(popups);
        var prizes = Kit.Card(below, 32, 8, 1016, 428);
        info.PrizesHeader = Kit.Line(prizes, 36, 58, 600, TextLook.Bold(42), "EventRewardProgressionHeader");
        Kit.Line(prizes, 36, 98, 944, TextLook.Reading(28) with { Colour = PartyLook.Berry }, "EventRewardProgressionDetailsDesc");
        info.LimitedEditionBadge = PartyLook.LimitedEditionBadge(prizes, 706, 14);
        // The prize track gets the item popup through this callback, so the popup has to be
        // created before it.
        info.LimitedTimeEventRewardProgressionUI = LimitedTimeEventRewardProgressionUI.Create(
            prizes, PrizeTrackLayout.Clothes, isOnlyShowingOutfits: true, (item, starLevel) => itemPopup.Initialize(item, starLevel));

        info.LimitedTimeEventStickerRewardProgressionUI = LimitedTimeEventsStickerRewardProgressionUI.Create(below, 32, 452, 190);
        info.LimitedTimeEventStickerRewardProgressionUI.StickerInfoPopup = StickerInfoPopup.Create(popups);

        var next = PartyLook.Card(below, 32, 658, 500, 116, s_nextFace, s_lip);
        Kit.Icon(next, 62, 54, 92, "icon_event");
        Kit.Line(next, 116, 52, 370, TextLook.Bold(34), "NextEvent");
        // The card goes in with its still empty text line. AddCalm adds a second pair, so the next
        // party can be written on both faces through one list.
        info.NextEventParents.Add((next, Kit.Line(next, 116, 92, 370, TextLook.Reading(29) with { Colour = PartyLook.Berry })));
        var album = PartyLook.Card(below, 548, 658, 500, 116, s_albumFace, s_lip);
        Kit.Picture(album, 16, 18, 72, 72, "stickers/snow_sticker");
        Kit.Label(album, 104, 8, 190, 92, TextLook.Bold(33), "EventStickerCollectionHeader", Alignment.MiddleLeft);
        info.AlbumButtons.Add(Kit.Button(album, 304, 10, 182, 94, "Open"));
    }

    private static void AddInfo(LimitedTimeEventInfoUI info, SceneObject page)
    {
        var panel = info.InfoPanel = Kit.Fill(page, "Info");
        // The two posts are drawn before the card, which ends at 308 and so hides their top 12;
        // the other 44 show below it.
        foreach (var x in (ReadOnlySpan<float>)[130, 950])
            PartyLook.Shape(panel, x - 9, 296, 18, 56, s_infoLip);
        var card = PartyLook.Card(panel, 32, 8, 1016, 300, s_infoFace, s_infoLip);
        string[] icons = ["icon_event", "icon_trophy", "tab_icon_outfits"];
        // Rows are centred at 58, 148 and 238 in a card 300 high. A fourth icon would need a text
        // named EventInfo4 and a taller card, since its row would be at 328.
        for (var i = 0; i < icons.Length; i++)
        {
            var y = 58 + 90 * i;
            Kit.Icon(card, 70, y, 76, "food_disc");
            Kit.Icon(card, 70, y, 52, icons[i]);
            Kit.Label(card, 128, y - 40, 860, 80, TextLook.Reading(31), $"EventInfo{i + 1}", Alignment.MiddleLeft);
        }

        // Starts hidden, because the panel's card and the prizes are both built at 32, 8 and would
        // cover each other.
        panel.SetActive(false);
    }

    private static void AddCalm(LimitedTimeEventInfoUI info, SceneObject page)
    {
        var next = PartyLook.Card(page, 32, 12, 1016, 420, Colour.Html("#FFE7A6"), s_infoLip, Colour.Html("#FFCB9E"));
        Kit.Picture(next, 12, 28, 992, 80, "ui/event_rope");
        string[] themes = ["theme_lantern", "theme_snow", "theme_reef"];
        // Seven charms take the three themes in turn, so the row begins and ends with the lantern.
        for (var i = 0; i < 7; i++)
        {
            // Along the curve of the rope.
            var (x, way) = (102 + 135 * i, (90 + 135 * i) / 992f);
            // The share of the way counts from the rope's left end at 12, hence 90 where x is 102.
            // The parabola hangs lowest in the middle: the first charm is at about 51, the fourth
            // at 87, and the last at about 51 again.
            Kit.Picture(next, x - 48, 33 + 216 * way * (1 - way), 96, 120, $"ui/event_charm_{themes[i % themes.Length]}");
        }

        Kit.Icon(next, 150, 276, 190, "icon_event");
        Kit.Line(next, 262, 272, 720, TextLook.Bold(46) with { Colour = PartyLook.Berry }, "NextEvent");
        info.NextEventParents.Add((next, Kit.Line(next, 262, 350, 720, TextLook.Bold(62))));

        // The album has a holder of its own so that it can be moved through CalmAlbum. It is built
        // at the top, where the card of the next party already covers 12 to 432, and overlaps that
        // card until it is placed lower.
        var place = Kit.Area(page, 0, 0, Canvas.Width, ListHeight, "Album");
        info.CalmAlbum = place.Rect;
        var album = PartyLook.Card(place, 32, 0, 1016, 436, s_albumFace, s_albumLip);
        Kit.Line(album, 36, 72, 560, TextLook.Bold(46), "EventStickerCollectionHeader");
        info.AlbumButtons.Add(Kit.Button(album, 732, 20, 254, 100, "Open"));
        // Centres lie at 138, 384, 630 and 876, and the last argument alternates between 5 and -4
        // so that neighbours differ.
        for (var i = 0; i < 4; i++)
            info.AlbumStickers.Add(StickerUI.Create(album, 138 + 246 * i, 270, 0.94f, i % 2 == 0 ? 5 : -4));
    }
}

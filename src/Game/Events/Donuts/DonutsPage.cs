using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Builds the tab of the donut runs.</summary>
internal static class DonutsPage
{
    /// <summary>The part below moves up by this much until time extensions are unlocked.</summary>
    private const float c_timeHeight = 158;

    private static readonly Colour s_awning = Colour.Html("#B58CF0");
    private static readonly Colour s_shade = Colour.Html("#7A5BB8");
    private static readonly Colour s_outline = Colour.Html("#3F2470");
    private static readonly Colour s_rule = Colour.Html("#E9B98C");
    private static readonly Colour s_text = Colour.Html("#8A3A12");

    public static void Build(SceneObject stage, SceneObject page)
    {
        var donuts = page.Add<DailyDonutsEventOverviewUI>();
        ClubStage.Create(stage, s_awning, s_shade, static () =>
            App.DefinitionManager.GetProgressionThemeDatabase().GetThemeByFoodTag(FoodTag.DailyDonutsEvent));
        donuts.Title = PageTitle.Create(stage, 496, 96, TextLook.White(104, s_outline), 556, 66);
        donuts.Cat = ScreenCats.Seat(stage, 802, 812, 540 * ScreenCats.WidthOfHeight, CatClips.Joy);
        AddRun(donuts, Kit.Card(page, 32, 816, 1016, 272, "card_gold"));
        var time = Kit.Card(page, 32, 1104, 1016, 142);
        AddTime(donuts, time);
        var reveal = page.Add<TutorialFeatureUnlockUIHiddenObjects>();
        reveal.FeatureID = FeatureID.DonutsExtension;
        reveal.HiddenObjects.Add(time);

        var popups = Kit.Canvas(page.GetInParents<LimitedTimeEventsScreen>()!.Object, CanvasOrder.Popup);
        var outfits = Kit.Area(page, 0, 0, Canvas.Width, Canvas.Height, "Outfits");
        AddOutfits(donuts, outfits, popups);
        reveal.OnObjectShown += isShown => outfits.Rect.SetTop(isShown ? 0 : -c_timeHeight);
        donuts.ExtentionConfirmationPopup = DailyDonutsExtentionConfirmationPopup.Create(popups);
        donuts.ExtentionConfirmationPopup.DailyDonutsEventOverviewUI = donuts;
    }

    private static void AddOutfits(DailyDonutsEventOverviewUI donuts, SceneObject outfits, SceneObject popups)
    {
        Kit.CentredLine(outfits, 540, 1306, 420, TextLook.Bold(40), "StoreOutfitsHeader");
        Kit.CurrencyCounter(outfits, 848, 1258, 200, 64, CurrencyType.Prestige);
        foreach (var (x, width) in (ReadOnlySpan<(float, float)>)[(32, 282), (766, 62)])
        {
            var rule = Kit.Area(outfits, x, 1290, width, 5, "Rule").Add<Image>();
            (rule.Colour, rule.IsRaycastTarget) = (s_rule, false);
        }

        donuts.FomoStore = FOMOStoreUI.Create(outfits, 32, 1328, "DonutsStoreBuy");
        donuts.FomoStore.Celebration = ProgressionRewardCelebrationPopup.Create(popups);
    }

    private static void AddRun(DailyDonutsEventOverviewUI donuts, SceneObject run)
    {
        donuts.EventDescription = Kit.Label(run, 32, 16, 560, 104, TextLook.Bold(38), alignment: Alignment.MiddleLeft);
        donuts.EventDescription2 = Kit.Line(run, 32, 166, 560, TextLook.Reading(34) with { Colour = s_text });
        var plate = Kit.Piece(run, 30, 186, 330, 62, "card_window").Object;
        donuts.AttemptsRemaining = Kit.Label(plate, 12, 0, 306, 60, TextLook.Bold(34));
        donuts.EnterDailyDonutHeader = Kit.CentredLine(run, 800, 52, 380, TextLook.Reading(32) with { Colour = s_text });
        donuts.StartEventButton = Kit.Button(run, 612, 72, 376, 172, "EnterEvent", ButtonState.CTA);
        donuts.StartEventButton.CostsSomething = true;
        Kit.Badges(donuts.StartEventButton);
        Kit.Teach(donuts.StartEventButton, "DonutsStart");
    }

    private static void AddTime(DailyDonutsEventOverviewUI donuts, SceneObject time)
    {
        var plate = Kit.Piece(time, 18, 14, 102, 104, "card_window").Object;
        Kit.Icon(plate, 51, 52, 86, "icon_timer");
        donuts.ExtentionDescriptionText = Kit.Label(time, 144, 8, 548, 116, TextLook.Bold(35), alignment: Alignment.MiddleLeft);
        donuts.ExtendDurationButton = Kit.Button(time, 712, 4, 290, 126, "DonutTimeExtensionButton");
    }
}

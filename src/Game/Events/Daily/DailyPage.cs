/*
 * Lays out the tab of the daily missions and hands its parts to DailyEventsOverviewUI, which runs
 * the page. The scenery, cat, title and turning wheel go on the stage; the list, the buttons and
 * the component itself go on the page. Build has to set the properties that the component reads
 * when it refreshes. It expects the page to lie under a LimitedTimeEventsScreen, on whose object
 * it puts the canvas of the odds popup.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Builds the tab of the daily missions.</summary>
internal static class DailyPage
{
    /// <summary>Above the first mission, and below the last.</summary>
    public const float ListMargin = 26;

    private static readonly Colour s_awning = Colour.Html("#FF8E9C");
    private static readonly Colour s_shade = Colour.Html("#B4477A");
    private static readonly Colour s_outline = Colour.Html("#6B1438");

    public static void Build(SceneObject stage, SceneObject page)
    {
        var day = page.Add<DailyEventsOverviewUI>();
        ClubStage.Create(stage, s_awning, s_shade, static () => ProgressionThemeManager.Instance?.CurrentTheme);
        day.Cat = ScreenCats.Seat(stage, 562, 838, 430 * ScreenCats.WidthOfHeight);
        AddWheel(day, stage);
        day.Title = PageTitle.Create(stage, 472, 86, TextLook.White(92, s_outline), 580, 66, width: 424);
        day.DailyEventsDescriptionText = Kit.Line(stage, 46, 540, 366, TextLook.White(38, s_outline));

        day.MissionScrollRect = Kit.List(page, 0, 800, Canvas.Width, PartyPage.ListHeight);
        // The rows go inside the scroll view's content, so the view has to exist first.
        day.Missions = MissionList.Create(day.MissionScrollRect.Content.Object, 32, ListMargin);
        Kit.SoftEdges(day.MissionScrollRect.Object);

        day.SpinButton = Kit.Button(page, 660, 652, 330, 150, "DailySpinButton", ButtonState.CTA);
        day.SpinButton.ShowsBalance = true;
        Kit.Teach(day.SpinButton, "DailySpin");
        day.OddsButton = Kit.PictureButton(page, 966, 644, 92, 92, "Odds");
        Kit.Icon(day.OddsButton.ScaleParent!, 46, 46, 92, "icon_info");
        Kit.Explain(day.OddsButton, "WheelOddsButton");
        day.DailyEventPrizeWheelOddsPopup = DailyEventPrizeWheelOddsPopup.Create(
            Kit.Canvas(page.GetInParents<LimitedTimeEventsScreen>()!.Object, CanvasOrder.Popup));
    }

    private static void AddWheel(DailyEventsOverviewUI day, SceneObject stage)
    {
        var wheel = WheelSpinner.Create(stage, 826, 534, 0.9f);
        // A picture only: the wheel that is spun is on `DailySpinScreen`.
        wheel.Get<Button>()!.Enabled = false;
        // The rotator sits on the disc and not on the whole wheel, so only the disc turns;
        // DailyEventsOverviewUI sets its speed.
        day.WheelSpin = wheel.Disc.Add<RaysRotator>();
        day.Prizes = new PrizeIcons(wheel);
    }
}

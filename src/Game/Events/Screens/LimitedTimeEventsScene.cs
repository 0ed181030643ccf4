/*
 * Lays out the events screen in one pass: stages at the back, then counters, then the sheet with
 * its tab bar. The overview popup is made before the loop, because each turn adds an EventsTab to
 * it and lets the entry's Build delegate fill a stage and a page. The screen reaches all tabs
 * through that popup, so it must be assigned here before the screen is initialized.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Builds the screen of the events. Each of its tabs has a scene above the sheet and a page on it.</summary>
public sealed class LimitedTimeEventsScene : SceneBuilder
{
    private const float c_sheetTop = 776;

    /// <summary>
    /// The order is a contract: popup.Tabs is filled in it and read by DailyTab 0, DonutsTab 1 and
    /// PartyTab 2.
    /// </summary>
    private static readonly (string Text, string Icon, FeatureID Feature, Action<SceneObject, SceneObject> Build)[] s_tabs =
    [
        ("EventsTabDaily", "icon_mission", FeatureID.DailyEvents, DailyPage.Build),
        ("EventsTabDonuts", "icon_donut", FeatureID.DailyDonuts, DonutsPage.Build),
        ("EventsTabSpecial", "icon_event", FeatureID.SpecialEvents, PartyPage.Build),
    ];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Sheet);
        var screen = root.AddScreen<LimitedTimeEventsScreen>(SceneName.LimitedTimeEvents);
        screen.IsPermanent = true;
        screen.PageTab = BottomBarButtonType.EventsTab;

        var everything = Kit.Fill(canvas, "Events");
        // Reaches 60 below the sheet's top, to 836, so that no gap shows at the edge where the
        // sheet covers it.
        var stages = Kit.Area(everything, 0, 0, Canvas.Width, c_sheetTop + 60, "Stages").Add<EventsStages>();
        stages.Object.Add<HitArea>();
        AddTop(everything);
        var sheet = Kit.Fill(everything, "Slide");
        Kit.Sheet(sheet, c_sheetTop, 1144);
        var bar = Kit.Fill(sheet, "Tabs").Add<UberTabHandler>();

        var popup = screen.LimitedTimeEventsOverviewPopup =
            NestedPopup.CreateFor<LimitedTimeEventsOverviewPopup>(everything);
        (popup.Sheet, popup.TabHandler) = (sheet, bar);
        for (var i = 0; i < s_tabs.Length; i++)
        {
            var (text, icon, feature, build) = s_tabs[i];
            var page = Kit.Fill(sheet, text);
            // Left edges fall at 28, 218 and 408; a width of 182 leaves 8 between tabs.
            var tab = Kit.Tab(bar, 28 + 190 * i, 702, 182, 90, text, page);
            Kit.Teach(tab, text);
            // Locked tabs are disabled before the page is first shown, and must stay so.
            tab.PreservesButtonState = true;
            tab.UINotificationHandler = Kit.Badges(tab.ScaleParent!, 174, 8, lockCentreX: 91, lockCentreY: -10);
            popup.Tabs.Add(new EventsTab(tab, feature, text, icon, tab.UINotificationHandler));
            build(stages.Add(page), page);
        }

        // Checked once, while building. The popup's Populate then shows or hides the page as tabs
        // open.
        if (!popup.Tabs.Exists(static tab => tab.IsOpenToPlayer))
            popup.ComingPage = ComingPage.Create(stages, sheet, popup.Tabs).Object;
    }

    /// <summary>The counters and the menu, which everything else on this screen covers.</summary>
    private static void AddTop(SceneObject everything)
    {
        Kit.CurrencyCounter(everything, 24, 24, 408, 76, CurrencyType.Soft);
        Kit.CurrencyCounter(everything, 456, 24, 288, 76, CurrencyType.Premium);
        SettingsMenuButton.Create(everything);
    }
}

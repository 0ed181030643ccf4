using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>
/// Builds the screen of the events. Each of its tabs has a scene above the sheet and a page on it. Tabs without a page
/// stay dark.
/// </summary>
public sealed class LimitedTimeEventsScene : SceneBuilder
{
    private const float c_sheetTop = 776;

    private static readonly (string Text, FeatureID Feature, Action<SceneObject, SceneObject>? Build)[] s_tabs =
    [
        ("EventsTabDaily", FeatureID.DailyEvents, DailyPage.Build),
        ("EventsTabDonuts", FeatureID.DailyDonuts, DonutsPage.Build),
        ("EventsTabSpecial", FeatureID.SpecialEvents, PartyPage.Build),
    ];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Sheet);
        var screen = root.AddScreen<LimitedTimeEventsScreen>(SceneName.LimitedTimeEvents);
        screen.IsPermanent = true;
        screen.PageTab = BottomBarButtonType.EventsTab;

        var everything = Kit.Fill(canvas, "Events");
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
            var (text, feature, build) = s_tabs[i];
            var page = Kit.Fill(sheet, text);
            var tab = Kit.Tab(bar, 28 + 190 * i, 702, 182, 90, text, page);
            Kit.Teach(tab, text);
            // Locked tabs are disabled before the page is first shown, and must stay so.
            tab.PreservesButtonState = true;
            popup.Tabs.Add(new EventsTab(tab, feature, build is not null, Kit.Badges(tab), AddLock(tab)));
            build?.Invoke(stages.Add(page), page);
        }
    }

    private static SceneObject AddLock(UberTab tab)
    {
        var padlock = Kit.Icon(tab.ScaleParent!, 91, 42, 44, "icon_lock").Object;
        padlock.SetActive(false);
        return padlock;
    }

    /// <summary>The counters and the menu, which everything else on this screen covers.</summary>
    private static void AddTop(SceneObject everything)
    {
        Kit.CurrencyCounter(everything, 24, 24, 408, 76, CurrencyType.Soft);
        Kit.CurrencyCounter(everything, 456, 24, 288, 76, CurrencyType.Premium);
        SettingsMenuButton.Create(everything);
    }
}

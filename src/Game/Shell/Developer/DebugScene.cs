/*
 * Builds the developers' popup: two rows of live figures, two buttons and the DebugScreen that
 * handles them. AddRow puts a viewer on each card, and DebugStatsPanel starts and stops those
 * viewers with the panel.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

public sealed class DebugScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var popup = Kit.Popup(canvas, 90, 330, 900, 620, "DebugHeader");
        AddRow<DebugGoldPerItemStat>(popup.Panel, 104, "DebugGoldPerFood");
        // The first card ends at 104 + 112 = 216, which leaves a gap of 16 above this one.
        AddRow<DebugCompetitionGoldPerItemStat>(popup.Panel, 232, "DebugGoldPerFight");
        // When enabled, it collects the viewers below the panel once, so a row added later
        // wouldn't be started.
        popup.Panel.Add<DebugStatsPanel>();
        Kit.CentredLine(popup.Panel, 450, 400, 812, TextLook.Reading(TextLook.Small).Soft, "DebugLive");

        var screen = root.AddScreen<DebugScreen>(SceneName.Debug, canvas);
        screen.IsClosable = true;
        // DebugScreen subscribes to the three buttons without null checks, so they must be set
        // before its AddEvents runs.
        screen.CloseScreenButton = popup.Close!;
        screen.TimeButton = Kit.Button(popup.Panel, 44, 440, 394, 130, "DebugTime");
        screen.TrophyButton = Kit.Button(popup.Panel, 462, 440, 394, 130, "DebugDistricts");
    }

    private static void AddRow<T>(SceneObject panel, float y, string name) where T : DebugStatViewer, new()
    {
        var row = Kit.Card(panel, 44, y, 812, 112);
        Kit.Label(row, 32, 0, 440, 104, TextLook.Bold(36), name, Alignment.MiddleLeft);
        var amount = Kit.Label(row, 480, 0, 300, 104, TextLook.Bold(TextLook.Number), alignment: Alignment.MiddleRight);
        // The viewer writes into this label in Refresh, so it needs it before the panel starts it.
        row.Add<T>().Text = amount;
    }
}

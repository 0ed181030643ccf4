using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>Shows frame rate and log over the game, and hides them again, when F3 is pressed.</summary>
public sealed class DeveloperView : Component
{
    private const Key c_key = Key.F3;
    private const int c_textSize = 24;
    private const int c_lines = 14;

    private FPSCounter? m_counter;
    private ConsoleViewer? m_console;

    protected override void OnUpdate()
    {
        if (!Stage.Input.WasPressed(c_key))
            return;
        if (m_counter == null || m_console == null)
        {
            Build();
            return;
        }
        m_counter.ToggleDisplay(!m_counter.IsEnabled);
        m_console.ToggleConsole();
    }

    private void Build()
    {
        var canvas = Kit.Canvas(new SceneObject("Developer", Object), CanvasOrder.Diagnostics);
        var panel = Kit.Veil(canvas);
        panel.Colour = KitColours.Cream with { A = 0.9f };
        panel.IsRaycastTarget = false;
        panel.Rect.Stretch(0, 0, 0, 500);
        panel.Object.Add<RectMask>();
        var text = Kit.Label(panel.Object, 0, 0, 0, 0, TextLook.Reading(c_textSize), alignment: Alignment.LowerLeft);
        text.BestFit = false;
        text.Rect.Stretch(20, 20, 20, 20);

        m_counter = Kit.Line(canvas, 20, 480, 400, TextLook.White(TextLook.Number, KitColours.OnWorld)).Object.Add<FPSCounter>();
        m_console = canvas.Add<ConsoleViewer>();
        (m_console.Panel, m_console.Text, m_console.MaxLogs) = (panel.Object, text, c_lines);
    }
}

/*
 * Shows a page's name on two lines and a countdown on a plate below them. Create builds the
 * pieces, ShowName fills the lines, and ShowTimeLeft can be called every frame, because it
 * compares whole seconds and writes only when the number changes.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The large name of a page, a word a line, and the time until it is new.</summary>
internal sealed class PageTitle : Component
{
    private GameText[] m_lines = [];
    private long m_secondsShown = -1;

    /// <summary>Tells when the next day begins.</summary>
    public GameText TimeRemainingText { get; private set; } = null!;

    /// <param name="width">A longer word gets smaller.</param>
    public static PageTitle Create(
        SceneObject stage, float lastBaseline, float lineHeight, TextLook look, float timeY, float timeHeight, float width = 500)
    {
        var title = Kit.Fill(stage, "Title").Add<PageTitle>();
        title.m_lines =
        [
            Kit.Line(title.Object, 44, lastBaseline - lineHeight, width, look),
            Kit.Line(title.Object, 44, lastBaseline, width, look),
        ];
        var plate = Kit.Piece(title.Object, 40, timeY, 460, timeHeight, "pill_light").Object;
        title.TimeRemainingText = Kit.Label(plate, 0, 0, 412, timeHeight - 6, TextLook.Bold(34));
        return title;
    }

    public void ShowName(string name)
    {
        // "Big Donut Day" gives "Big" above "Donut Day"; a single word goes on the lower line and
        // leaves the upper one empty.
        var words = name.Split(' ', 2);
        m_lines[0].Text = words.Length > 1 ? words[0] : "";
        m_lines[1].Text = words[^1];
    }

    /// <summary>Writes the time left of a day, once for each second.</summary>
    public void ShowTimeLeft(DateTime end)
    {
        // Both times are cut to whole seconds before subtracting, so the number changes just as
        // the clock's second does: 12:00:00 less 11:59:58.3 gives 2.
        var left = Seconds(end) - Seconds(Stage.Clock.UtcNow);
        if (left == m_secondsShown)
            return;
        m_secondsShown = left;
        WriteTimeLeft(TimeRemainingText, left);
        var plate = TimeRemainingText.Object.Parent!.Rect;
        var height = plate.Size.Y;
        // The plate fits the text plus 24 on each side: a text 200 wide gives 248. At the limit of
        // 412 it is 460, the width it was built with.
        plate.SetInsetAndSize(Edge.Left, 40, Math.Min(TimeRemainingText.PreferredWidth, 412) + 48);
        TimeRemainingText.Rect.Stretch(24, 0, 24, height > 68 ? 6 : 4);

        static long Seconds(DateTime time) => time.Ticks / TimeSpan.TicksPerSecond;
    }

    /// <summary>
    /// Forgets the second last written, so a running countdown is written again even within the
    /// same second.
    /// </summary>
    public void ShowTimeAnew() => m_secondsShown = -1;

    /// <summary>
    /// A time already past is shown as zero, not as a negative one.
    /// </summary>
    public static void WriteTimeLeft(GameText text, double seconds) => LocalizationUtil.SetText(
        text, "RefreshesIn",
        UtilStringFormator.FormatTime(TimeSpan.FromSeconds(Math.Max(0, seconds)), text.Colour, showZeroMinutes: true));
}

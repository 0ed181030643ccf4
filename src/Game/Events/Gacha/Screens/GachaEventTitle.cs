using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Which party's prizes follow in the list, and how long they can be won.</summary>
public sealed class GachaEventTitle : ScrollGridObject
{
    private long m_lastTotalSeconds = -1;

    public GameText EventBannerText { get; set; } = null!;

    public GameText TimerText { get; set; } = null!;

    private static LimitedTimeEventGachaEvent? CurrentEvent =>
        LimitedTimeEventsManager.Instance?.LimitedTimeEventsGachaManager.CurrentEvent;

    protected override void OnEnable() => m_lastTotalSeconds = -1;

    protected override void OnUpdate()
    {
        var now = Stage.Clock.UtcNow;
        if (CurrentEvent is not { } happening || now.Ticks / TimeSpan.TicksPerSecond == m_lastTotalSeconds)
            return;
        m_lastTotalSeconds = now.Ticks / TimeSpan.TicksPerSecond;
        EventBannerText.Text = happening.GetLocalizedEventBannerString();
        var left = Math.Max(0, Math.Floor((happening.EndDate - now).TotalSeconds));
        LocalizationUtil.SetText(TimerText, "EndsIn", UtilStringFormator.FormatTime(left, TimerText.Colour));
    }
}

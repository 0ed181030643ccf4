using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Shows the time left in a run. The value changes every half second and is interpolated in between.</summary>
internal sealed class DonutClock : Component
{
    private const string c_tickSFX = "ui/tick";
    private const float c_lastSeconds = 5;
    private const float c_beatScale = 0.06f;

    private float m_left;
    private float m_shown;
    private int m_secondsShown = -1;

    public ImageSlicedFilled Bar { get; set; } = null!;

    public GameText Text { get; set; } = null!;

    protected override void OnEnable()
    {
        App.GameEventManager.OnDailyDonutEventGameTimeUpdated += Follow;
        App.GameEventManager.OnDailyDonutEventGameTimeEnded += Follow;
        m_shown = m_left = DailyDonutEvent.GamePlayDuration;
        Show();
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnDailyDonutEventGameTimeUpdated -= Follow;
        App.GameEventManager.OnDailyDonutEventGameTimeEnded -= Follow;
    }

    protected override void OnUpdate()
    {
        if (m_shown <= m_left)
            return;
        // Counts down faster while it lags behind the run's timer.
        m_shown = Math.Max(m_left, m_shown - Stage.Time.Delta * Math.Max(1, m_shown - m_left));
        Show();
    }

    private void Follow(DailyDonutEvent run)
    {
        m_left = run.CurrentGameplayDuration;
        if (m_left == 0)
            m_shown = 0;
        Show();
    }

    private void Show()
    {
        var share = m_shown / DailyDonutEvent.GamePlayDuration;
        Bar.FillAmount = share;
        Text.Transform.ScaleTo(m_shown is > 0 and < c_lastSeconds ? 1 + c_beatScale * (m_shown % 1) : 1);
        var seconds = (int)MathF.Ceiling(m_shown);
        if (seconds == m_secondsShown)
            return;
        m_secondsShown = seconds;
        Text.Text = RichTextIconFormatter.GetTimerIcon(Text.Colour)
            + TimeSpanFormatter.ToString(0, 0, 0, seconds, "0", useShort: true, keepZeros: true);
        Bar.Sprite = Stage.Art.Get(Kit.TimeFilling(share));
        if (m_shown is > 0 and < c_lastSeconds)
            AudioManager.PlayOneShot(c_tickSFX);
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>Counts down to something, second by second.</summary>
internal sealed class ShopTimer : Component
{
    private long m_shownSeconds = -1;

    public GameText Label { get; set; } = null!;

    /// <summary>The sentence around the time; none for the time alone.</summary>
    public string Key { get; set; } = "";

    /// <summary>Shows whole hours only, or minutes in the last hour.</summary>
    public bool IsShort { get; set; }

    public Func<DateTime> End { get; set; } = static () => default;

    protected override void OnEnable()
    {
        LocalisationManager.OnLanguageChangedEvent += ShowAnew;
        ShowAnew();
    }

    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= ShowAnew;

    protected override void OnUpdate()
    {
        var left = (long)Math.Max(0, (End() - ShopClock.UtcNow).TotalSeconds);
        if (IsShort && left >= TimeSpan.SecondsPerMinute)
            left -= left % (left >= TimeSpan.SecondsPerHour ? TimeSpan.SecondsPerHour : TimeSpan.SecondsPerMinute);
        if (left == m_shownSeconds)
            return;
        m_shownSeconds = left;
        var time = UtilStringFormator.FormatTime(left, Label.Colour);
        if (Key.Length > 0)
            LocalizationUtil.SetText(Label, Key, time);
        else
            Label.Text = time;
    }

    private void ShowAnew()
    {
        m_shownSeconds = -1;
        OnUpdate();
    }
}

using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>A small badge with the icon and the remaining time of one buff. It hides when the buff ends.</summary>
public sealed class BuffCalloutUI : Component
{
    private int m_secondsShown;

    public GameText TimerText { get; set; } = null!;

    public Image Icon { get; set; } = null!;

    /// <summary>The buff that is shown.</summary>
    public Buff? GetBuff { get; private set; }

    public void AddBuff(Buff buff)
    {
        GetBuff = buff;
        m_secondsShown = 0;
        Icon.Sprite = VisualDatabasesManager.Instance!.GetIconByID(buff.Definition.IconID);
        Object.SetActive(true);
    }

    public void RemoveBuff(Buff buff)
    {
        if (ReferenceEquals(buff, GetBuff))
            Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (GetBuff is not { CurrentDuration: > 0 } buff)
        {
            Object.SetActive(false);
            return;
        }
        var seconds = (int)buff.CurrentDuration + 1;
        if (seconds == m_secondsShown)
            return;
        m_secondsShown = seconds;
        TimerText.Text = UtilStringFormator.FormatTime(seconds, TimerText.Colour);
    }
}

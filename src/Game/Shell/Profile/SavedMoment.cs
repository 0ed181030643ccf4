using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>A moment the profile keeps as epoch seconds. One that was never set is the time of its first reading.</summary>
internal sealed class SavedMoment
{
    private double m_seconds;
    private DateTime m_date;

    public double Seconds
    {
        get => m_seconds;
        set => (m_seconds, m_date) = (value, default);
    }

    public DateTime Date
    {
        get
        {
            if (m_date == default)
                m_date = m_seconds > 0 ? UtilTime.ConvertFromEpochSeconds(m_seconds) : Stage.Current.Clock.UtcNow;
            return m_date;
        }
        set => (m_seconds, m_date) = (UtilTime.ConvertToEpochSeconds(value), value);
    }
}

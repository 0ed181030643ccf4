using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>When an event runs, and which one it is.</summary>
public class LimitedTimeEventSheduleDefinition(
    string id, string limitedTimeEventDefinitionID, string startText, double startEpochSeconds, double durationHours)
    : IDefinition
{
    public string ID { get; } = id;

    public string LimitedTimeEventDefinitionID { get; } = limitedTimeEventDefinitionID;

    /// <summary>The start for people to read; <see cref="StartTimeEpoch"/> counts.</summary>
    public string StartText { get; } = startText;

    public double StartTimeEpoch { get; } = startEpochSeconds;

    public double DurationHours { get; private set; } = durationHours;

    public DateTime StartTime => UtilTime.ConvertFromEpochSeconds(StartTimeEpoch);

    /// <summary>The first moment after the event; the latest possible date if it has no end.</summary>
    public DateTime EndTime =>
        UtilTime.ConvertFromEpochSeconds(UtilTime.ConvertToEpochSeconds(StartTime) + DurationHours * TimeSpan.SecondsPerHour);

    public bool Covers(DateTime time) => UtilTime.IsWithinDateTimeRange(StartTime, EndTime, time);

    public void ExtendDuration(double hours) => DurationHours += hours;

    public void EndNow() => DurationHours = 0;
}

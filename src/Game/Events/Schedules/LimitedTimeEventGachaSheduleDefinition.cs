using CrumbClub.Core;

namespace CrumbClub.Game.Events;

/// <summary>When special prizes are in the bowls, and which.</summary>
public sealed class LimitedTimeEventGachaSheduleDefinition(
    string id,
    string limitedTimeEventDefinitionID,
    string startText,
    double startEpochSeconds,
    double durationHours,
    Dictionary<string, object?> eventData)
    : LimitedTimeEventSheduleDefinition(id, limitedTimeEventDefinitionID, startText, startEpochSeconds, durationHours)
{
    /// <summary>A <see cref="GachaEventDefinition"/> as text.</summary>
    public string EventDataRaw { get; } = JSON.Serialise(eventData);
}

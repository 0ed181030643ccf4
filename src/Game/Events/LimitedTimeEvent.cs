namespace CrumbClub.Game.Events;

/// <summary>An event that runs for a while.</summary>
public class LimitedTimeEvent(LimitedTimeEventDefinition? definition)
{
    public LimitedTimeEventDefinition? Definition { get; } = definition;

    public string ID => Definition?.ID ?? "";

    /// <summary>When it begins by the calendar, in UTC.</summary>
    public DateTime StartDate { get; init; }

    public DateTime EndDate { get; init; }

    /// <summary>The player begins to play it.</summary>
    public virtual void EnterEvent()
    {
    }

    public virtual void ExitEvent()
    {
    }
}

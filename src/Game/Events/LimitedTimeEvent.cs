namespace CrumbClub.Game.Events;

/// <summary>An event that runs for a while.</summary>
public class LimitedTimeEvent(LimitedTimeEventDefinition? definition)
{
    public LimitedTimeEventDefinition? Definition { get; } = definition;
}

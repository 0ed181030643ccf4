namespace CrumbClub.Game.Events;

/// <summary>Special prizes in the box for a while.</summary>
public sealed class LimitedTimeEventGachaEvent(LimitedTimeEventDefinition? definition) : LimitedTimeEvent(definition);

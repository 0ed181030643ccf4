namespace CrumbClub.Game.Events;

/// <summary>A short event that appears between others.</summary>
public sealed class LimitedTimeEventFlashEvent(LimitedTimeEventDefinition? definition) : LimitedTimeEvent(definition);

namespace CrumbClub.Game.Events;

/// <summary>A mission the player is on.</summary>
public class Mission(MissionDefinition definition)
{
    public MissionDefinition Definition { get; } = definition;
}

namespace CrumbClub.Game.Progression;

/// <summary>A step of the reward track: the trophies that earn it and the clothes to choose from.</summary>
public sealed class ProgressionRewardDefinition
{
    public double WorldProgressionThreshold { get; init; }

    public List<string> ItemIDs { get; init; } = [];
}

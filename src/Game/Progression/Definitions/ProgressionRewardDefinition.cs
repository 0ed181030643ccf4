namespace CrumbClub.Game.Progression;

/// <summary>A step of the reward track: the district that earns it and the pieces to choose from.</summary>
public sealed class ProgressionRewardDefinition
{
    public double WorldProgressionThreshold { get; init; }

    public List<string> ItemIDs { get; init; } = [];
}

namespace CrumbClub.Game.Progression;

/// <summary>One page of the map: parallel lists of its themes, rivals and rewards.</summary>
public sealed class ProgressionThemeDefinition
{
    public double ProgressionThreshold { get; init; }

    public List<FoodTag> ThemeIDs { get; init; } = [];

    public List<string> AdversaryCatIDs { get; init; } = [];

    public List<string> RewardIDs { get; init; } = [];
}

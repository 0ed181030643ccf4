namespace CrumbClub.Game.Progression;

/// <summary>One page of the map: its looks, rivals and rewards, side by side.</summary>
public sealed class ProgressionThemeDefinition
{
    public double ProgressionThreshold { get; init; }

    public List<FoodTag> ThemeIDs { get; init; } = [];

    public List<string> AdversaryCatIDs { get; init; } = [];

    public List<string> RewardIDs { get; init; } = [];
}

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The reward track, nearest step first.</summary>
public sealed class ProgressionRewardsDatabase : Database<ProgressionRewardDefinition>
{
    /// <summary>Trophies between the last two steps, and between all generated ones after them.</summary>
    public double GetStepSize() =>
        Definitions[^1].WorldProgressionThreshold - Definitions[^2].WorldProgressionThreshold;

    public ProgressionRewardDefinition GetDefinitionByProgression(ProgressionData progression) =>
        Definitions[GetProgressionIndexByProgression(progression)];

    /// <summary>The first step that isn't reached yet, or the last one.</summary>
    public int GetProgressionIndexByProgression(ProgressionData progression)
    {
        var index = 0;
        while (index < Definitions.Count - 1
            && Definitions[index].WorldProgressionThreshold <= progression.WorldProgression)
            index++;
        return index;
    }

    public double GetPreviousThresholdByProgression(ProgressionData progression)
    {
        var index = GetProgressionIndexByProgression(progression);
        return index == 0 ? 0 : Definitions[index - 1].WorldProgressionThreshold;
    }

    public double GetProgressionPercentage(ProgressionData progression)
    {
        var previous = GetPreviousThresholdByProgression(progression);
        return (progression.WorldProgression - previous)
            / (GetDefinitionByProgression(progression).WorldProgressionThreshold - previous);
    }

    public double GetProgressionRemaining(ProgressionData progression) =>
        GetDefinitionByProgression(progression).WorldProgressionThreshold - progression.WorldProgression;
}

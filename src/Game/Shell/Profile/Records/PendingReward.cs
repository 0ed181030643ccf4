namespace CrumbClub.Game.Shell;

/// <summary>A reward that was granted but not yet paid out.</summary>
public sealed class PendingReward
{
    public PendingReward()
    {
    }

    public PendingReward(RewardDefinition? reward) => Reward = reward;

    public RewardDefinition? Reward { get; private set; }

    /// <summary>The reward as text.</summary>
    public string? SerializedValue
    {
        get => Reward == null ? "" : DefinitionJson.Write(Reward);
        set => Reward = string.IsNullOrEmpty(value) ? null : DefinitionJson.Read<RewardDefinition>(value);
    }

    public static implicit operator RewardDefinition?(PendingReward pending) => pending.Reward;

    public static implicit operator PendingReward(RewardDefinition? reward) => new(reward);
}

using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>A gift one player can send to another.</summary>
public sealed class SocialGiftDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public string RewardID { get; init; } = "";

    public int Weight { get; init; }
}

using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>What a pot has brought; it is the player's already.</summary>
/// <param name="Piece">Something to wear that hung among the leaves.</param>
public sealed record Harvest(Plant Plant, RewardDefinition? Reward, ItemDefinition? Piece);

namespace CrumbClub.Game.Shell;

/// <summary>How much of a feature the player may see.</summary>
public enum FeatureState
{
    Locked,
    Carrotting,
    Unlocked,
}

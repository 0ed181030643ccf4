namespace CrumbClub.Game.Social;

/// <summary>What can be chosen for a photograph, in the order of its tabs.</summary>
internal enum PhotoPage
{
    Who,
    Pose,
    Place,
}

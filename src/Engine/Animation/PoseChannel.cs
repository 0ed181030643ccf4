namespace CrumbClub.Engine;

/// <summary>What a clip can move on a part: place, turn in degrees, and scale.</summary>
public enum PoseChannel
{
    X,
    Y,
    Rotation,
    ScaleX,
    ScaleY
}

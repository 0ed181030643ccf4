namespace CrumbClub.Engine;

public enum FillMethod
{
    /// <summary>From one edge to the opposite one.</summary>
    Linear,

    /// <summary>Round the centre, starting at the middle of one edge.</summary>
    Radial
}

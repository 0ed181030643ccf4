namespace CrumbClub.Engine;

public enum SizeFit
{
    /// <summary>The size is set elsewhere.</summary>
    Unconstrained,
    MinSize,
    PreferredSize
}

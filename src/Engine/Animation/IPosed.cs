namespace CrumbClub.Engine;

/// <summary>A component that draws itself in a pose, in place of having its children moved.</summary>
public interface IPosed
{
    PoseLayout Layout { get; }

    /// <summary>Called after each step of an animation on the same object.</summary>
    void Show(Pose pose);
}

namespace CrumbClub.Engine;

/// <summary>The steps of a frame, in this order and no other.</summary>
public enum FramePhase
{
    Idle,
    Input,
    Update,
    Motion,
    Sequences,
    LateUpdate,
    Layout,
    Rebuild,
    Masks,
    Draw,
    EndOfFrame
}

namespace CrumbClub.Engine;

/// <summary>Fingers count as the left button.</summary>
public enum PointerButton
{
    Left,
    Right,
    Middle
}

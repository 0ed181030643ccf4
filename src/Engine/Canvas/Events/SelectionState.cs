namespace CrumbClub.Engine;

/// <summary>How a control looks at the moment.</summary>
public enum SelectionState
{
    Normal,

    /// <summary>The pointer is over it.</summary>
    Highlighted,

    Pressed,

    /// <summary>It has the keyboard's focus.</summary>
    Selected,

    Disabled
}

namespace CrumbClub.Core;

/// <summary>The named colours of log categories.</summary>
public enum ColourEnum
{
    Black,
    Blue,
    Cyan,
    Green,
    Grey,
    Magenta,
    Red,
    White,
    Yellow,
}

namespace CrumbClub.Engine;

/// <summary>Which channels a material writes.</summary>
[Flags]
public enum ColourWriteMask
{
    None = 0,
    Alpha = 1,
    Blue = 2,
    Green = 4,
    Red = 8,
    All = 15
}

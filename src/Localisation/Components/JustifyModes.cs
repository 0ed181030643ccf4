namespace CrumbClub.Localisation;

/// <summary>The side that a text keeps to in english.</summary>
public enum JustifyModes
{
    LeftAlignedInEnglish,
    RightAlignedInEnglish
}

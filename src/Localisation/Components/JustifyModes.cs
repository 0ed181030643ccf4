namespace CrumbClub.Localisation;

/// <summary>The side that a text keeps to in English.</summary>
public enum JustifyModes
{
    LeftAlignedInEnglish,
    RightAlignedInEnglish
}
